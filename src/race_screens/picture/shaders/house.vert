VARYING vec4 vTint;
VARYING vec2 vAt;
VARYING vec2 vMisc;
// The instance tells its front, its tint, whether it is a factory's hall, and its floors: 0 as painted; 1 to 3 over the
// ground floor, which has the front of another house (4 for each); less than 0: only the ground floor
void MAIN()
{
    float k = INSTANCE_DATA.x, kind = floor(UV1.y);
    int part = int(UV1.x + 0.5); // upper floors, ground floor, side
    vec2 at = UV0;
    float floors = mod(INSTANCE_DATA.w, 4.0);
    const float shop = 0.727; // where the ground floor begins on the painting, below three others
    if (INSTANCE_DATA.w < 0.0) {
        at.y = 0.5 + 0.5 * at.y;
    } else if (floors > 0.5) {
        if (part == 1) k = floor(INSTANCE_DATA.w / 4.0);
        else at.y = mix(shop * (1.0 - min(part == 0 ? floors : floors + 1.0, 3.0) / 3.0), shop, at.y / shop);
        if (part < 2 && VERTEX.y > 0.1 && VERTEX.y < 0.9) VERTEX.y = 1.0 / (1.0 + floors);
    }
    vAt = (vec2(mod(k, 4.0), floor(k / 4.0)) * 512.0 + 1.5 + at * 509.0) / 2048.0;
    vec3 cover = mix(mix(roof, otherRoof, INSTANCE_DATA.y), vec3(0.23, 0.24, 0.25), INSTANCE_DATA.z);
    vec3 side = mix(mix(wall, otherWall, INSTANCE_DATA.y), vec3(0.42, 0.45, 0.47), INSTANCE_DATA.z);
    vTint = kind < 0.5 ? vec4(0.0) : vec4(kind < 1.5 ? cover : kind < 2.5 ? side : vec3(0.36, 0.062, 0.032), 1.0);
    vMisc = vec2(mix(0.62, 1.0, smoothstep(0.0, 0.5, VERTEX.y)) * (kind > 0.5 ? (UV1.y - kind) / 0.98 : 1.0), 0.02);
}
