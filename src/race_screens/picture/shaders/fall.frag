VARYING vec3 vAt; // across and along a flake or drop, -1 … 1, and how clearly it is seen
void MAIN()
{
    float soft = isSnow ? 0.95 * (1.0 - smoothstep(0.35, 1.0, length(vAt.xy))) : 0.5 * (1.0 - vAt.y * vAt.y) * (1.0 - abs(vAt.x));
    FRAGCOLOR = vec4(isSnow ? vec3(0.97, 0.98, 1.0) : vec3(0.86, 0.90, 0.94), soft * vAt.z);
}
