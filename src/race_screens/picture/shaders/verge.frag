VARYING vec4 vAt;   // units across and along, half of the width, kind: 2 in a town, and how much is written
VARYING vec4 vSoil; // cobbles (1) to gravel (-1), wild, snow, bare
// Beside the asphalt: gravel, then what covers the land there; paving in a town; snow in winter
void MAIN()
{
    float town = step(1.5, vAt.w);
    vec3 grain = texture(grainMap, vAt.xy * vec2(0.45, 0.16)).rgb;
    vec3 wide = texture(grainMap, vAt.xy * vec2(0.061, 0.017) + 0.37).rgb;
    float out_ = abs(vAt.x) - vAt.z + 0.25 * (grain.r - 0.5);
    vec2 place = VAR_WORLD_POSITION.xz;
    vec3 fine = texture(grainMap, place * 0.21).rgb, mid = texture(grainMap, place * 0.031 + 0.2).rgb;
    vec3 green = scree(stony(meadow(fine, mid, vSoil.y, vSoil.w), fine, mid, vSoil.w), fine, mid, vSoil.y, VAR_WORLD_POSITION.y);
    vec3 c = mix(shoulder(grain, town), green, smoothstep(0.5, 1.1, out_ + 0.5 * (wide.g - 0.5)) * (1.0 - town));
    c = mix(c, snowAt(place, fine), snowCover(fine, mid, vSoil.z, VAR_WORLD_POSITION.y, out_) * (1.0 - town));
    SHARED.albedo = c;
    SHARED.ao = 1.0;
    SHARED.gloss = 0.0;
    SHARED.soft = 0.15 * smoothstep(0.3, 0.8, out_);
    SHARED.sunny = 1.0;
    BASE_COLOR = vec4(1.0);
}
