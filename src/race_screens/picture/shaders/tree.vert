VARYING vec4 vTint;
VARYING vec2 vMisc;
// The instance tells two shades, and how much snow lies on it (w)
void MAIN()
{
    float kind = floor(UV1.y);
    float ao = (UV1.y - kind) / 0.98;
    float high = VERTEX.y;
    VERTEX.x += 0.012 * high * sin(time * 1.3 + INSTANCE_DATA.x * 30.0 + high * 0.4);
    vec3 dark = mix(treeDark, treeDark * vec3(0.8, 1.05, 1.1), INSTANCE_DATA.x);
    vec3 light = mix(treeLight, treeLight * vec3(1.3, 1.05, 0.7), INSTANCE_DATA.y);
    vec3 c = kind > 0.5 ? vec3(0.27, 0.215, 0.17) : mix(dark, light, ao * ao);
    c = mix(c, vec3(0.62, 0.66, 0.74), INSTANCE_DATA.w * smoothstep(0.35, 0.8, ao) * (1.0 - kind));
    vTint = vec4(c, 1.0);
    vMisc = vec2(0.35 + 0.65 * ao, 0.0);
}
