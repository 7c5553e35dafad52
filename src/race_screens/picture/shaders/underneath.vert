VARYING vec2 vAt; // from the middle, 1 at the edge
void MAIN()
{
    // The instance tells half of its width and half of its length
    vAt = VERTEX.xz;
    VERTEX = vec3(VERTEX.x * INSTANCE_DATA.x, 0.02, VERTEX.z * INSTANCE_DATA.y);
    POSITION = INSTANCE_MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
    POSITION.z -= nearer / POSITION.w; // the ground is not quite flat
}
