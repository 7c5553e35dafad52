VARYING vec2 vAt; // units: along, up
void MAIN()
{
    vec2 q = vAt / vec2(0.62, 0.30);
    float row = floor(q.y);
    q.x += 0.5 * mod(row, 2.0) + 0.3 * fract(row * 0.37);
    vec2 f = fract(q), id = floor(q);
    float joint = smoothstep(0.0, 0.09, min(min(f.x, 1.0 - f.x) * 2.0, min(f.y, 1.0 - f.y)));
    float own = fract(sin(dot(id, vec2(12.99, 78.23))) * 4375.5);
    vec3 fine = texture(grainMap, vAt * 0.3).rgb;
    vec3 c = stone * (0.75 + 0.5 * own) * (0.7 + 0.6 * fine.r) * mix(0.5, 1.0, joint);
    c = mix(c, grassInShade * 1.1, smoothstep(0.62, 0.8, fine.b) * 0.5);
    SHARED.albedo = c;
    SHARED.ao = 0.95;
    SHARED.gloss = 0.0;
    SHARED.soft = 0.1;
    SHARED.sunny = 1.0;
    BASE_COLOR = vec4(1.0);
}
