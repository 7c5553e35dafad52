// What covers the land, and the road's edge where it runs out into it. `fine` and `mid` are grains of the place.
vec3 meadow(vec3 fine, vec3 mid, float wild, float bare)
{
    vec3 dark = mix(grassInShade, grassInShade * vec3(0.75, 0.71, 1.1), wild);
    vec3 light = mix(grass, grass * vec3(0.76, 0.74, 0.94), wild);
    vec3 dry = mix(dryGrass, dryGrass * vec3(0.71, 0.71, 0.78), wild);
    vec3 c = mix(dark, light, smoothstep(0.25, 0.75, mid.g * 0.65 + fine.g * 0.35));
    return mix(c, dry, smoothstep(0.45, 0.75, mid.b + 0.25 * bare) * 0.75);
}
// Gravel beside the asphalt, or a town's paving
vec3 shoulder(vec3 grain, float town)
{
    return mix(stone * vec3(1.0, 0.97, 0.92) * (0.62 + 0.75 * grain.r), vec3(0.27, 0.25, 0.23) * (0.8 + 0.4 * grain.r), town);
}
// Stony ground between the tufts
vec3 stony(vec3 c, vec3 fine, vec3 mid, float bare)
{
    c = mix(c, mix(soil, stone, mid.g) * (0.75 + 0.5 * fine.g), 0.75 * bare * smoothstep(0.38, 0.66, mid.r * 0.4 + fine.g * 0.6));
    return c * (0.56 + 0.44 * fine.r);
}
// How high up it would be in the Alps, as `RoadLine` counts
float alpine(float height) { return min(height - air.x, 190.0 + (height - 190.0 - air.x) * air.y); }
// Scree above the meadows
vec3 scree(vec3 c, vec3 fine, vec3 mid, float wild, float height)
{
    vec3 rock = mix(stone, stone * vec3(0.87, 0.90, 1.02), wild);
    return mix(c, rock * (0.6 + 0.8 * fine.g), smoothstep(185.0, 235.0, alpine(height) + 50.0 * (mid.g - 0.5)) * 0.75);
}
// What is left of the winter, and where it still is; `snow` is the place's own, `out_` units from the road's edge
float snowCover(vec3 fine, vec3 mid, float snow, float height, float out_)
{
    const float snowLine = 205.0; // units
    float cover = max(smoothstep(0.60, 0.66, mid.b * 0.55 + mid.g * 0.25 + fine.g * 0.12 + (alpine(height) - snowLine) * 0.0034),
                      smoothstep(0.0, 0.12, snow) * smoothstep(0.34, 0.44, snow * 0.66 + 0.7 * (mid.g - 0.5) + 0.35 * (mid.b - 0.5) + 0.25 * (fine.g - 0.5)));
    return cover * smoothstep(mix(3.0, 0.6, snow), mix(6.0, 1.6, snow), out_);
}
vec3 snowAt(vec2 place, vec3 fine)
{
    vec3 drift = texture(grainMap, place * vec2(0.013, 0.034)).rgb;
    return mix(vec3(0.27, 0.32, 0.43), vec3(0.46, 0.49, 0.55), smoothstep(0.3, 0.62, drift.g + 0.2 * (fine.r - 0.5)));
}
