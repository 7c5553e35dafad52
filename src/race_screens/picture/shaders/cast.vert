// The shadow of a box on the ground. The instance tells half of its width and depth, its height, and where above the
// ground it begins (0 … 1); its colour how much the ground rises to the tip, whether the shadow
// falls straight ahead, and how round its corners are (0 … 1)
void MAIN()
{
    mat3 turned = mat3(INSTANCE_MODEL_MATRIX);
    vec3 way = vec3(-sunWay.x, 0.0, -sunWay.z) * (INSTANCE_DATA.z / sunWay.y) * turned; // in the box's own directions
    if (INSTANCE_COLOR.g > 0.5) way.x = 0.0;
    // The side of the outline that looks away from the sun is the one that is cast furthest.
    float part = dot(VERTEX.xz, way.xz) > 0.0 ? 1.0 : INSTANCE_DATA.w;
    vec2 corner = sign(VERTEX.xz) * pow(abs(VERTEX.xz), vec2(INSTANCE_COLOR.b));
    vec2 at = corner * INSTANCE_DATA.xy + way.xz * part;
    VERTEX = vec3(at.x, 0.05 + INSTANCE_COLOR.r * part, at.y);
    POSITION = INSTANCE_MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
    POSITION.z -= 1.3 / POSITION.w; // as if it were 40 cm nearer: the ground is not quite flat
}
