VARYING vec4 vTint;
VARYING vec2 vAt;
VARYING vec2 vMisc;
// The instance tells its front, its tint, and whether it is a factory's hall
void MAIN()
{
    float k = INSTANCE_DATA.x, kind = floor(UV1.y);
    vAt = (vec2(mod(k, 4.0), floor(k / 4.0)) * 512.0 + 1.5 + UV0 * 509.0) / 2048.0;
    vec3 cover = mix(mix(roof, otherRoof, INSTANCE_DATA.y), vec3(0.23, 0.24, 0.25), INSTANCE_DATA.z);
    vec3 side = mix(mix(wall, otherWall, INSTANCE_DATA.y), vec3(0.42, 0.45, 0.47), INSTANCE_DATA.z);
    vTint = kind < 0.5 ? vec4(0.0) : vec4(kind < 1.5 ? cover : side, 1.0);
    vMisc = vec2(mix(0.62, 1.0, smoothstep(0.0, 0.5, VERTEX.y)) * (kind > 0.5 ? (UV1.y - kind) / 0.98 : 1.0), 0.02);
}
