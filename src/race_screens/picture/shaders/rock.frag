VARYING vec4 vRock; // m on the boulder, and its own shade
VARYING vec2 vMisc;
void MAIN()
{
    vec2 at = vec2(vRock.x + 0.7 * vRock.z, 1.6 * vRock.y) + 9.0 * vRock.w;
    vec3 layer = texture(grainMap, at * 0.16).rgb, fine = texture(grainMap, at.yx * 0.55).rgb;
    float wild = smoothstep(60.0, 190.0, VAR_WORLD_POSITION.y - air.x); // grey up there
    vec3 c = mix(stone, stone * vec3(0.82, 0.88, 1.04), wild) * mix(0.75, 1.1, vRock.w) * (0.35 + 0.7 * layer.g + 0.55 * fine.r);
    c = mix(c, mix(grassInShade, dryGrass, 0.4), 0.6 * (1.0 - wild) * smoothstep(0.58, 0.72, layer.b) * smoothstep(0.3, 0.8, NORMAL.y)); // moss
    SHARED.albedo = c;
    SHARED.ao = vMisc.x;
    SHARED.gloss = 0.0;
    SHARED.soft = 0.1;
    SHARED.sunny = 1.0;
    BASE_COLOR = vec4(1.0);
}
