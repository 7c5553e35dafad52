VARYING vec4 vAt;    // units from the road's edge, open to the sun, paved, wild
VARYING vec3 vSoil;  // wood, bare, snow
VARYING vec2 vPlace; // units on the plane
void MAIN()
{
    vec3 fine = texture(grainMap, vPlace * 0.21).rgb;
    vec3 mid = texture(grainMap, vPlace * 0.031 + 0.2).rgb;
    float wild = vAt.w, flatness = smoothstep(0.93, 0.985, NORMAL.y);
    vec3 c = meadow(fine, mid, wild, vSoil.y);
    // Fields in the plains, each with its crop and its rows
    float fields = farmed * (1.0 - smoothstep(0.25, 0.45, wild)) * flatness * smoothstep(8.0, 10.0, vAt.x + 4.0 * mid.r) * (1.0 - vAt.z) * (1.0 - 0.8 * vSoil.y);
    if (hasFields && fields > 0.01) {
        vec2 q = mat2(0.86, 0.51, -0.51, 0.86) * vPlace + 9.0 * vec2(sin(vPlace.y * 0.011), sin(vPlace.x * 0.013));
        vec2 cell = vec2(floor(q.x / 92.0), 0.0);
        q.y += 31.0 * cell.x;
        cell.y = floor(q.y / 58.0);
        float own = fract(sin(dot(cell, vec2(12.99, 78.23))) * 4375.5), other = fract(own * 57.3);
        vec3 crop = own < 0.30 ? vec3(0.43, 0.34, 0.11) : own < 0.52 ? vec3(0.095, 0.175, 0.035) : own < 0.66 ? vec3(0.22, 0.27, 0.06)
            : own < 0.76 ? soil : own < 0.85 ? vec3(0.50, 0.41, 0.04) : own < 0.91 ? vec3(0.19, 0.12, 0.27) : vec3(0.13, 0.20, 0.05);
        float along = other < 0.5 ? q.x : q.y, width = fwidth(along);
        crop *= 1.0 + 0.22 * sin(along * 3.2) * (1.0 - smoothstep(0.3, 1.0, width));
        vec2 rim = min(fract(q / vec2(92.0, 58.0)), 1.0 - fract(q / vec2(92.0, 58.0))) * vec2(92.0, 58.0);
        c = mix(c, crop, fields * smoothstep(0.8, 1.6, min(rim.x, rim.y) + fine.g - 0.5));
    }
    c = stony(c, fine, mid, vSoil.y);
    if (hasHeights) {
        vec3 rock = mix(stone, stone * vec3(0.87, 0.90, 1.02), wild);
        float steep = 1.0 - smoothstep(0.70, 0.84, NORMAL.y + 0.10 * (fine.g - 0.5) + 0.12 * (1.0 - wild));
        vec3 layer = texture(grainMap, vec2(dot(vPlace, vec2(0.05, 0.06)), VAR_WORLD_POSITION.y * 0.17)).rgb; // rock lies in layers
        steep *= mix(0.55, 1.0, smoothstep(8.0, 20.0, vAt.x));
        c = mix(c, rock * (0.35 + 0.9 * layer.r + 0.5 * (layer.g - 0.5)), steep);
        c = scree(c, fine, mid, wild, VAR_WORLD_POSITION.y);
        c = mix(c, snowAt(vPlace, fine), snowCover(fine, mid, vSoil.z, VAR_WORLD_POSITION.y, vAt.x) * smoothstep(0.72, 0.85, NORMAL.y));
    }
    c = mix(c, vec3(0.27, 0.25, 0.23) * (0.8 + 0.4 * fine.r), vAt.z);
    c = mix(c, vec3(0.36, 0.31, 0.21) * (0.7 + 0.5 * fine.r), 1.0 - smoothstep(0.15, 0.55, VAR_WORLD_POSITION.y - water + 0.4 * (fine.g - 0.5))); // a beach
    float gravel = 1.0 - smoothstep(0.9, 2.0, vAt.x + (fine.g - 0.5) * 1.6);
    c = mix(c, stone * vec3(1.05, 0.98, 0.86) * (0.62 + 0.75 * fine.r), gravel);
    SHARED.albedo = c;
    SHARED.ao = 0.72 + 0.28 * vAt.y;
    SHARED.sunny = mix(0.12, 1.0, vAt.y);
    SHARED.gloss = 0.0;
    SHARED.soft = 0.15;
    BASE_COLOR = vec4(1.0);
}
