VARYING vec4 vTint; // a: 1 for the trunk
VARYING vec2 vMisc;
VARYING vec4 vLeaf; // on the leaves' painting, and from the middle of a spray, -1 … 1
// The instance tells two shades, whether it is a cypress (z: 1), is pruned to stand over a road (z: -1), has a flat
// crown (z: 2) or red leaves (z: 3), and how much snow lies on it (w)
void MAIN()
{
    float kind = floor(UV1.y);
    float ao = (UV1.y - kind) / 0.98;
    bool isSpray = kind > 1.5;
    kind = isSpray ? 0.0 : kind;
    vLeaf = isSpray ? vec4(UV0 * 0.33 + UV1.x * 0.37, UV0) : vec4(UV0, 0.0, 0.0);
    if (INSTANCE_DATA.z < 0.0) VERTEX.y += 1.2 * clamp(VERTEX.y / 1.7, 0.0, 1.0);
    if (INSTANCE_DATA.z == 2.0) {
        VERTEX = kind > 0.5 ? VERTEX * vec3(0.8, 1.35, 0.8) : vec3(VERTEX.x * 1.7, 4.5 + 0.36 * (VERTEX.y - 4.2), VERTEX.z * 1.7);
    }
    VERTEX.x += 0.012 * VERTEX.y * sin(time * 1.3 + INSTANCE_DATA.x * 30.0 + VERTEX.y * 0.4);
    vec3 dark = mix(treeDark, treeDark * vec3(0.8, 1.05, 1.1), INSTANCE_DATA.x);
    vec3 light = mix(treeLight, treeLight * vec3(1.35, 1.0, 0.7), INSTANCE_DATA.y);
    light = mix(light, vec3(0.055, 0.085, 0.035), INSTANCE_DATA.z == 1.0 ? 1.0 : 0.0);
    if (INSTANCE_DATA.z == 3.0) {
        dark = vec3(0.07, 0.012, 0.008);
        light = mix(vec3(0.33, 0.05, 0.02), vec3(0.42, 0.16, 0.03), INSTANCE_DATA.y);
    }
    vec3 c = kind > 0.5 ? vec3(0.27, 0.215, 0.17) : mix(dark, light, ao * ao);
    c = mix(c, vec3(0.62, 0.66, 0.74), INSTANCE_DATA.w * smoothstep(0.4, 0.9, ao) * (1.0 - kind));
    vTint = vec4(c, kind);
    vMisc = vec2(0.35 + 0.65 * ao, 0.0);
}
