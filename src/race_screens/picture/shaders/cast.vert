VARYING vec3 vAt;    // all of it is dark
VARYING vec2 vPlace; // units on the plane
// The shadow of a box on the ground. The instance tells half of its width and depth, its height, and where above the
// ground it begins (0 … 1); its colour how much the ground rises to the tip, and whether the shadow falls straight ahead
void MAIN()
{
    mat3 turned = mat3(INSTANCE_MODEL_MATRIX);
    vec3 way = vec3(-sunWay.x, 0.0, -sunWay.z) * (INSTANCE_DATA.z / sunWay.y) * turned; // in the box's own directions
    if (INSTANCE_COLOR.g > 0.5) way.x = 0.0;
    float part = mix(INSTANCE_DATA.w, 1.0, VERTEX.y);
    vec2 corner = VERTEX.xz * vec2(way.x < 0.0 ? -1.0 : 1.0, way.z < 0.0 ? -1.0 : 1.0);
    vec2 at = corner * INSTANCE_DATA.xy + way.xz * part;
    VERTEX = vec3(at.x, 0.05 + INSTANCE_COLOR.r * part, at.y);
    vAt = vec3(0.0);
    vPlace = vec2(0.0);
    POSITION = INSTANCE_MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
    POSITION.z -= 1.3 / POSITION.w; // as if it were 40 cm nearer: the ground is not quite flat
}
