VARYING vec4 vRock; // m on the boulder, and its own shade
VARYING vec2 vMisc;
void MAIN()
{
    vRock = vec4(VERTEX * vec3(length(INSTANCE_MODEL_MATRIX[0]), length(INSTANCE_MODEL_MATRIX[1]), length(INSTANCE_MODEL_MATRIX[2])), INSTANCE_DATA.x);
    vMisc = vec2((UV1.y - floor(UV1.y)) / 0.98, 0.0);
}
