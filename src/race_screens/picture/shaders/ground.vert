VARYING vec4 vAt;    // units from the road's edge, open to the sun, paved, wild
VARYING vec3 vSoil;  // wood, bare, snow
VARYING vec2 vPlace; // units on the plane
void MAIN()
{
    vAt = vec4(UV1.x, UV1.y, UV0.x, UV0.y);
    vSoil = COLOR.rgb;
    COLOR = vec4(1.0);
    vPlace = VERTEX.xz;
}
