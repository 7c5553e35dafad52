VARYING vec4 vTint;
VARYING vec2 vAt;
VARYING vec2 vMisc;
void MAIN()
{
    vec4 t = texture(picture, vec2(vAt.x, 1.0 - vAt.y));
    SHARED.albedo = t.rgb * t.rgb;
    SHARED.ao = vMisc.x;
    SHARED.gloss = 0.3;
    SHARED.soft = 0.25;
    SHARED.sunny = 1.0;
    BASE_COLOR = vec4(1.0, 1.0, 1.0, t.a);
}
