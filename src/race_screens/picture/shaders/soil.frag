// What covers the land, and the road's edge where it runs out into it. `fine` and `mid` are grains of the place.
vec3 meadow(vec3 fine, vec3 mid, float wild, float bare)
{
    vec3 dark = mix(grassInShade, grassInShade * vec3(0.75, 0.71, 1.1), wild);
    vec3 light = mix(grass, grass * vec3(0.76, 0.74, 0.94), wild);
    vec3 dry = mix(dryGrass, dryGrass * vec3(0.71, 0.71, 0.78), wild);
    vec3 c = mix(dark, light, smoothstep(0.25, 0.75, mid.g * 0.65 + fine.g * 0.35));
    return mix(c, dry, smoothstep(0.45, 0.75, mid.b + 0.25 * bare) * 0.75);
}
// Stony ground between the tufts
vec3 stony(vec3 c, vec3 fine, vec3 mid, float bare)
{
    c = mix(c, mix(soil, stone, mid.g) * (0.75 + 0.5 * fine.g), 0.75 * bare * smoothstep(0.38, 0.66, mid.r * 0.4 + fine.g * 0.6));
    return c * (0.56 + 0.44 * fine.r);
}
// Scree above the meadows
vec3 scree(vec3 c, vec3 fine, vec3 mid, float wild, float height)
{
    vec3 rock = mix(stone, stone * vec3(0.87, 0.90, 1.02), wild);
    return mix(c, rock * (0.6 + 0.8 * fine.g), smoothstep(185.0, 235.0, height + 50.0 * (mid.g - 0.5)) * 0.75);
}
vec3 snowAt(vec2 place, vec3 fine)
{
    vec3 drift = texture(grainMap, place * vec2(0.013, 0.034)).rgb;
    return mix(vec3(0.27, 0.32, 0.43), vec3(0.46, 0.49, 0.55), smoothstep(0.3, 0.62, drift.g + 0.2 * (fine.r - 0.5)));
}
