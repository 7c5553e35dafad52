VARYING vec4 vTint;
VARYING vec2 vAt;
VARYING vec2 vMisc;

/// A colour whose parts lie side by side in a number, each with so many steps.
vec3 unpacked(float number, float steps)
{
    vec3 c = vec3(floor(number / (steps * steps)), mod(floor(number / steps), steps), mod(number, steps)) / (steps - 1.0);
    return c * c;
}

/// Turns `v` with what lies along `from`, so that it lies along `to`.
vec3 turned(vec3 v, vec3 from, vec3 to)
{
    vec3 axis = cross(from, to);
    return v * dot(from, to) + cross(axis, v) + axis * (dot(axis, v) / (1.0 + dot(from, to)));
}

// From the bars to both fists in the air. The elbows bend by 70 degrees or more all the way.
void raiseArm(inout vec3 p, inout vec3 n, float raised)
{
    vec3 side = vec3(p.x < 0.0 ? -1.0 : 1.0, 1.0, 1.0);
    const vec3 shoulder = vec3(0.165, 1.325, 0.285), elbow = vec3(0.235, 1.105, 0.375), hand = vec3(0.205, 0.985, 0.605);
    vec3 upper = normalize(elbow - shoulder), lower = normalize(hand - elbow);
    vec3 upperNow = normalize(mix(upper, vec3(0.80, 0.56, 0.20), raised)), lowerNow = normalize(mix(lower, vec3(-0.22, 0.96, 0.16), raised));
    vec3 q = p * side, m = n * side;
    vec3 elbowNow = shoulder + turned(elbow - shoulder, upper, upperNow);
    float isArm = max(smoothstep(0.10, 0.18, q.x), smoothstep(0.02, 0.08, dot(q - shoulder, upper)));
    float isLower = smoothstep(-0.04, 0.04, dot(q - elbow, normalize(upper + lower)));
    vec3 moved = mix(shoulder + turned(q - shoulder, upper, upperNow), elbowNow + turned(q - elbow, lower, lowerNow), isLower);
    vec3 faced = mix(turned(m, upper, upperNow), turned(m, lower, lowerNow), isLower);
    p = mix(q, moved, isArm) * side;
    n = normalize(mix(m, faced, isArm)) * side;
}

// Bones: 0 frame, 1 and 2 wheels, 3 cranks, 4 and 5 feet, 6 and 7 thighs, 8 and 9 shins, 10 body, 11 arms; left before right.
// The instance tells pedals, kit and head, number, and skin (see PictureFace); behind the points whether only the right hand leaves the bars, how
// far he has fallen, and the turn of the wheels. Its colour tells how much the rider stands, crouches and sways, and how
// far the hands are on the bars: 0 is over the head.
void MAIN()
{
#if !QSSG_ENABLE_ORTHO_SHADOW_PASS
    if (onlyShadow > 0.5) { VERTEX = vec3(0.0); vTint = vec4(0.0); vAt = vec2(0.0); vMisc = vec2(0.0); return; }
#endif
    float told = floor(INSTANCE_DATA.y), kit = mod(told, 64.0), head = floor(told / 64.0), glasses = floor(head / 8192.0);
    float worn = floor(UV1.y);
    if (worn == 9.0 && glasses < 0.5 || worn == 10.0 && glasses > 0.5 || worn == 11.0 && mod(floor(head / 4096.0), 2.0) < 0.5) {
        VERTEX = vec3(0.0); vTint = vec4(0.0); vAt = vec2(0.0); vMisc = vec2(0.0); // he has none
        return;
    }
    vec3 p = vec3(VERTEX.x, VERTEX.y, -VERTEX.z); // side, up, ahead
    vec3 n = vec3(NORMAL.x, NORMAL.y, -NORMAL.z);
    int bone = int(UV1.x + 0.5);
    float kind = floor(UV1.y);
    float phase = INSTANCE_DATA.x;
    float standing = INSTANCE_COLOR.r, crouching = INSTANCE_COLOR.g * 2.0 - 1.0, swaying = INSTANCE_COLOR.b * 2.0;
    COLOR = vec4(1.0);
    float sp = sin(phase), cp = cos(phase);

    if (bone == 1 || bone == 2) {
        vec2 axle = vec2(bone == 1 ? -0.41 : 0.585, 0.335);
        float a = fract(INSTANCE_DATA.w) * 6.4115, s = sin(a), c = cos(a);
        vec2 q = p.zy - axle;
        p.zy = axle + vec2(q.x * c + q.y * s, q.y * c - q.x * s);
        n.zy = vec2(n.z * c + n.y * s, n.y * c - n.z * s);
    } else if (bone == 3) {
        vec2 q = p.zy - vec2(0.0, 0.27);
        p.zy = vec2(0.0, 0.27) + vec2(q.x * cp + q.y * sp, q.y * cp - q.x * sp);
        n.zy = vec2(n.z * cp + n.y * sp, n.y * cp - n.z * sp);
    } else if (bone >= 4 && bone <= 9) {
        float own = (bone == 5 || bone == 7 || bone == 9) ? 1.0 : -1.0; // right, left
        vec2 pedal = vec2(0.0, 0.27) + 0.172 * own * vec2(sp, cp);
        float b = 0.20 + 0.16 * own * cos(phase - 2.2) + 0.12 * standing; // the heel is up by this angle
        float sb = sin(b), cb = cos(b);
        if (bone <= 5) {
            p.zy = pedal + vec2(p.z * cb + p.y * sb, p.y * cb - p.z * sb);
            n.zy = vec2(n.z * cb + n.y * sb, n.y * cb - n.z * sb);
        } else {
            vec2 ankle = pedal + vec2(-0.115 * cb + 0.085 * sb, 0.085 * cb + 0.115 * sb);
            vec2 hip = vec2(-0.175, 0.985) + standing * vec2(0.14, 0.075 + 0.012 * cos(2.0 * phase));
            vec2 d = ankle - hip;
            float l = min(length(d), 0.862);
            d = normalize(d);
            float a = (0.435 * 0.435 - 0.43 * 0.43 + l * l) / (2.0 * l);
            float h = sqrt(max(0.0, 0.435 * 0.435 - a * a));
            vec2 knee = hip + d * a + vec2(-d.y, d.x) * h;
            vec2 from = bone <= 7 ? hip : knee;
            vec2 e = normalize(bone <= 7 ? knee - hip : ankle - knee);
            vec2 f = vec2(-e.y, e.x); // to the front
            // The bone's own y runs along it, z to the front
            p.zy = from + e * VERTEX.y + f * VERTEX.z;
            n.zy = e * NORMAL.y + f * NORMAL.z;
        }
    } else if (bone >= 10) {
        float raised = bone > 10 ? 1.0 - INSTANCE_COLOR.a : 0.0;
        if (p.x < 0.0 && fract(INSTANCE_DATA.y) > 0.25) raised = 0.0;
        if (raised > 0.0) raiseArm(p, n, raised);
        // The hands stay on the bars: what is higher comes down with the shoulders, or up
        float high = mix(smoothstep(1.0, 1.36, p.y) * smoothstep(-0.25, 0.2, p.z), 1.0, raised);
        p.y -= high * (crouching > 0.0 ? 0.15 : 0.10) * crouching;
        p.z += high * (crouching > 0.0 ? 0.03 : 0.12) * crouching;
        p.y += 0.006 * sin(2.0 * phase);
        // Out of the saddle: the hips rise and come forward
        float back = clamp((0.62 - p.z) / 0.8, 0.0, 1.0);
        p.zy += standing * (vec2(0.14, 0.075) * back + vec2(0.0, 0.05 * smoothstep(1.02, 1.3, p.y)));
        p.x += (0.012 + 0.02 * standing) * sp * clamp(p.y - 0.95, 0.0, 0.5) * 2.0;
    }
    // The bike swings under a rider who stands
    float lean = (0.008 + 0.11 * standing * swaying) * sp * (bone >= 10 ? 0.25 : bone >= 6 && bone <= 9 ? 0.6 : 1.0);
    p.x += lean * p.y;

    float fallen = 1.5 * fract(INSTANCE_DATA.z);
    if (fallen > 0.0) { // to the right, on hip and shoulder
        float s = sin(fallen), c = cos(fallen);
        p.xy = vec2(p.x * c + p.y * s, p.y * c - p.x * s + 0.21 * s);
        n.xy = vec2(n.x * c + n.y * s, n.y * c - n.x * s);
    }

    if (onlyShadow > 0.5) p += n * 0.045; // thin limbs and wheels would be lost in the coarse map
    VERTEX = vec3(p.x, p.y, -p.z) / box;
    NORMAL = vec3(n.x, n.y, -n.z);

    // Colour: from the kit's tile, the number's tile, or plain
    float number = floor(INSTANCE_DATA.z) - 1.0, skin = floor(INSTANCE_DATA.w);
    vec2 tile = vec2(mod(kit, 8.0), floor(kit / 8.0));
    vAt = (tile * vec2(256.0, 320.0) + UV0 * vec2(256.0, 320.0)) / 2048.0;
    vTint = vec4(0.0);
    float gloss = 0.05;
    if (kind == 1.0) { vTint = vec4(skin < 0.5 ? vec3(0.72, 0.45, 0.33) : unpacked(skin, 32.0) * vec3(0.69, 0.58, 0.53) + vec3(0.045, 0.030, 0.022), 1.0); gloss = 0.16; }
    else if (kind == 2.0) { vTint = vec4(0.022, 0.022, 0.026, 1.0); gloss = 0.05; }
    else if (kind == 3.0) { vTint = vec4(0.03, 0.032, 0.04, 1.0); gloss = 0.45; }
    else if (kind == 4.0) { vTint = vec4(0.42, 0.44, 0.48, 1.0); gloss = 0.8; }
    else if (kind == 5.0) vAt = (vec2(mod(number, 24.0) * 85.0, 1600.0 + floor(number / 24.0) * 44.0) + vec2(1.0) + UV0 * vec2(83.0, 42.0)) / 2048.0;
    else if (kind == 6.0) { vTint = vec4(0.78, 0.79, 0.80, 1.0); gloss = 0.12; }
    else if (kind == 7.0) { vTint = vec4(0.028, 0.03, 0.038, 1.0); gloss = 0.12; }
    else if (kind == 8.0 || kind == 11.0) { vTint = vec4(unpacked(mod(head, 4096.0), 16.0) * 0.55, 1.0); gloss = 0.2; }
    else if (kind == 9.0) { vTint = vec4(glasses > 1.5 ? vec3(0.62, 0.17, 0.03) : vec3(0.03, 0.05, 0.08), 1.0); gloss = 1.0; }
    else if (kind == 10.0) { vTint = vec4(0.035, 0.022, 0.018, 1.0); gloss = 0.5; }
    else if (bone == 0) gloss = 0.6; // painted tubes
    float ao = (UV1.y - kind) / 0.98;
    // Between others it is darker below
    ao *= mix(0.45, 1.0, smoothstep(0.0, 1.15, p.y));
    vMisc = vec2(ao, gloss);
}
