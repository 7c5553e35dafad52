VARYING vec4 vTint;
VARYING vec2 vMisc;
void MAIN()
{
    vTint = vec4(stone * mix(0.6, 1.05, INSTANCE_DATA.x), 1.0);
    vMisc = vec2((UV1.y - floor(UV1.y)) / 0.98, 0.0);
}
