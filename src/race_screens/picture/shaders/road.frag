VARYING vec4 vAt;   // units across and along, half of the width, kind: 2 in a town, and how much is written
VARYING vec4 vSoil; // cobbles (1) to gravel (-1), wild, snow, bare

// Setts in rows, each with a colour and a height of its own
vec4 setts(vec2 at, vec2 size)
{
    vec2 q = at / size;
    float row = floor(q.y);
    q.x += 0.5 * mod(row, 2.0) + 0.23 * fract(sin(row * 12.9) * 43.7);
    vec2 f = fract(q), id = vec2(floor(q.x), row);
    float own = fract(sin(dot(id, vec2(12.99, 78.23))) * 4375.5);
    vec2 rim = min(f, 1.0 - f) * size;
    float joint = smoothstep(0.012, 0.05, min(rim.x, rim.y));
    return vec4(f - 0.5, own, joint);
}
void MAIN()
{
    float halfWidth = vAt.z, town = step(1.5, vAt.w), words = vAt.w - 2.0 * town;
    vec3 grain = texture(grainMap, vAt.xy * vec2(0.45, 0.16)).rgb;
    vec3 wide = texture(grainMap, vAt.xy * vec2(0.061, 0.017) + 0.37).rgb;
    vec3 asphalt = mix(vec3(0.078, 0.075, 0.083), vec3(0.102, 0.099, 0.100), smoothstep(0.4, 0.6, texture(grainMap, vec2(0.3, vAt.y * 0.0011)).g));
    vec3 c = mix(asphalt * 0.72, asphalt * 1.22, wide.g) * (0.80 + 0.40 * grain.r);
    float gloss = 0.05, cobbles = max(vSoil.x, 0.0), dusty = max(-vSoil.x, 0.0), paved = 1.0 - cobbles - dusty;
    // Wheel tracks are smoother and lighter; patches are dark
    float track = (abs(vAt.x) - 1.9) * 1.3;
    track = exp(-track * track);
    c *= 1.0 + 0.10 * track;
    c = mix(c, asphalt * 0.62, smoothstep(0.62, 0.72, wide.b) * 0.35);
    float seam = abs(fract(vAt.y / 11.7 + 0.02 * sin(vAt.x * 2.3)) - 0.5) * 11.7;
    c *= 1.0 - 0.30 * (1.0 - smoothstep(0.02, 0.09, seam)) - 0.22 * (1.0 - smoothstep(0.01, 0.05, abs(vAt.x - 0.12 + 0.05 * sin(vAt.y * 0.7))));
    float edge = abs(abs(vAt.x) - (halfWidth - 0.28));
    float w = fwidth(vAt.x) * 0.7 + 0.004;
    float line = 1.0 - smoothstep(0.06 - w, 0.06 + w, edge);
    line = max(line, (1.0 - smoothstep(0.055 - w, 0.055 + w, abs(vAt.x))) * step(0.5, fract(vAt.y / 6.0)) * (1.0 - step(0.02, words)));
    c = mix(c, vec3(0.62, 0.60, 0.56), line * (0.55 + 0.4 * grain.g) * paved);
    if (hasMarks) {
        vec4 word = texture(written, vec2(0.5 + vAt.x / 8.4, vAt.y / 57.6));
        c = mix(c, word.rgb * word.rgb * 0.72, word.a * words * (0.7 + 0.3 * grain.g) * step(abs(vAt.x), 4.2));
    }
    if (hasMarks && cobbles > 0.01) {
        // Cobbles: domed, polished on the crown of the road, with mud in the joints and along the edges
        vec4 block = setts(vAt.xy + 0.03 * (wide.rg - 0.5), vec2(0.27, 0.19));
        float far = smoothstep(0.05, 0.16, fwidth(vAt.y) + fwidth(vAt.x));
        vec3 sett = mix(vec3(0.115, 0.110, 0.112), vec3(0.235, 0.215, 0.195), mix(block.z, 0.5, far)) * (0.75 + 0.5 * grain.r);
        sett *= 1.0 + (1.0 - far) * (0.45 * -block.y - 0.25 * block.x);
        vec3 mud = vec3(0.115, 0.085, 0.055) * (0.7 + 0.6 * grain.g);
        sett = mix(mix(mud, vec3(0.06), 0.5), sett, mix(block.w, 0.78, far));
        float dirt = smoothstep(0.35, 0.95, abs(vAt.x) / halfWidth + 0.55 * (wide.g - 0.5) + 0.25 * (grain.g - 0.5));
        float ruts = smoothstep(0.62, 0.78, wide.b) * 0.6;
        c = mix(c, mix(sett, mud, max(dirt * 0.8, ruts)), cobbles);
        gloss = mix(gloss, 0.28 * (1.0 - dirt), cobbles);
    }
    if (hasMarks && dusty > 0.01) {
        vec3 dust = mix(vec3(0.50, 0.45, 0.36), vec3(0.66, 0.61, 0.51), wide.g) * (0.72 + 0.5 * grain.r);
        dust *= 1.0 + 0.14 * track - 0.16 * exp(-pow(vAt.x * 1.4, 2.0)) * grain.g;
        c = mix(c, dust, dusty);
        gloss *= 1.0 - dusty;
    }
    if (hasMarks) c = mix(c, vec3(0.72), 0.95 * (1.0 - smoothstep(0.17, 0.2, abs(vAt.y))) * (0.75 + 0.25 * grain.g)); // the start
    float d = vAt.y - finish; // the line
    if (hasMarks && abs(d) < 1.1) {
        float checks = abs(step(0.5, fract(vAt.x / 0.8)) - step(0.5, fract((d + 8.0) / 0.8)));
        c = mix(c, vec3(0.75) * mix(0.04, 1.0, mix(checks, 1.0, step(abs(d), 0.14))), 0.95);
    }
    // It runs out into the shoulder, on which verge.frag goes on
    float out_ = abs(vAt.x) - halfWidth + 0.25 * (grain.r - 0.5);
    c = mix(c, shoulder(grain, town), smoothstep(0.10, 0.22, out_));
    float shine = wet * (1.0 - dusty) * mix(0.7, 1.0, smoothstep(0.2, 0.7, wide.g));
    SHARED.albedo = c * (1.0 - 0.42 * wet);
    SHARED.ao = 1.0;
    SHARED.gloss = mix(gloss, 0.6, shine) * (1.0 - smoothstep(0.0, 0.2, out_));
    SHARED.soft = 0.0;
    SHARED.sunny = 1.0;
    BASE_COLOR = vec4(1.0);
}
