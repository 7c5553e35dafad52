VARYING vec4 vTint;
VARYING vec2 vMisc;
void MAIN()
{
    float tip = UV1.x;
    VERTEX.x += tip * 0.03 * sin(time * 2.3 + INSTANCE_DATA.x * 40.0);
    vec3 c = mix(grassInShade * 1.3, dryGrass, tip * (0.5 + 0.5 * INSTANCE_DATA.x));
    if (INSTANCE_DATA.y > 0.5) c = mix(c, INSTANCE_DATA.y < 1.5 ? vec3(0.75, 0.62, 0.10) : INSTANCE_DATA.y < 2.5 ? vec3(0.75, 0.72, 0.68) : vec3(0.42, 0.20, 0.55), tip);
    vTint = vec4(c, 1.0);
    vMisc = vec2(0.5 + 0.5 * tip, 0.0);
}
