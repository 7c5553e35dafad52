VARYING vec4 vTint;
VARYING vec2 vMisc;
void MAIN()
{
    int k = int(UV1.y); // paint, skin, black, red lamp, metal, white, a marshal's vest, the second colour
    float ao = (UV1.y - floor(UV1.y)) / 0.98;
    vec3 c = INSTANCE_COLOR.rgb * INSTANCE_COLOR.rgb;
    float gloss = 0.3;
    COLOR = vec4(1.0);
    if (k == 1) c = vec3(0.6, 0.38, 0.26);
    else if (k == 2) { c = vec3(0.03, 0.034, 0.042); gloss = 0.3; }
    else if (k == 3) { c = vec3(0.8, 0.05, 0.03); gloss = 0.8; }
    else if (k == 4) { c = vec3(0.4); gloss = 0.6; }
    else if (k == 5) c = vec3(0.74, 0.73, 0.70);
    else if (k == 6) { c = vec3(0.80, 0.62, 0.05); gloss = 0.1; }
    else if (k == 7) c = INSTANCE_DATA.rgb * INSTANCE_DATA.rgb;
    vTint = vec4(c, 1.0);
    vMisc = vec2(ao * mix(0.4, 1.0, smoothstep(0.0, 0.8, VERTEX.y)), gloss);
}
