VARYING vec4 vAt;   // units across and along, half of the width, kind: 2 in a town, and how much is written
VARYING vec3 vSoil; // cobbles, gravel, snow
void MAIN()
{
    vAt = vec4(UV0, UV1);
    vSoil = COLOR.rgb;
    COLOR = vec4(1.0);
}
