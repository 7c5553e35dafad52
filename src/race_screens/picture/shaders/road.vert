VARYING vec4 vAt;   // units across and along, half of the width, kind: 2 in a town, and how much is written
VARYING vec4 vSoil; // cobbles (1) to gravel (-1), wild, snow, bare
void MAIN()
{
    vAt = vec4(UV0, UV1);
    vSoil = COLOR;
    COLOR = vec4(1.0);
}
