VARYING vec4 vTint; // a: 1 for the trunk
VARYING vec2 vMisc;
VARYING vec2 vLeaf; // around a clump of leaves, and down
// The instance tells two shades, whether it is a cypress (z), and how much snow lies on it (w)
void MAIN()
{
    float kind = floor(UV1.y);
    float ao = (UV1.y - kind) / 0.98;
    vLeaf = UV0 * vec2(1.0, 0.45) + vec2(INSTANCE_DATA.x, INSTANCE_DATA.y) * 7.0 + VERTEX.y * 0.13;
    VERTEX.x += 0.012 * VERTEX.y * sin(time * 1.3 + INSTANCE_DATA.x * 30.0 + VERTEX.y * 0.4);
    vec3 dark = mix(treeDark, treeDark * vec3(0.8, 1.05, 1.1), INSTANCE_DATA.x);
    vec3 light = mix(treeLight, treeLight * vec3(1.35, 1.0, 0.7), INSTANCE_DATA.y);
    light = mix(light, vec3(0.055, 0.085, 0.035), INSTANCE_DATA.z);
    vec3 c = kind > 0.5 ? vec3(0.09, 0.055, 0.04) : mix(dark, light, ao * ao);
    c = mix(c, vec3(0.62, 0.66, 0.74), INSTANCE_DATA.w * smoothstep(0.4, 0.9, ao) * (1.0 - kind));
    vTint = vec4(c, kind);
    vMisc = vec2(0.35 + 0.65 * ao, 0.0);
}
