VARYING vec3 vAt; // across and along a flake or drop, -1 … 1, and how clearly it is seen
// Each mesh corner tells where in the box around the camera its drop is, and which corner of it it is. The box travels
// with the camera, the drops don't.
void MAIN()
{
    vec3 box = vec3(24.0, 13.0, 24.0); // units
    vec3 middle = CAMERA_POSITION + CAMERA_DIRECTION * 11.0;
    vec3 at = middle + (fract(VERTEX + fallen - middle / box) - 0.5) * box;
    vec2 own = vec2(fract(VERTEX.x * 57.0), fract(VERTEX.z * 91.0));
    vec3 right = vec3(VIEW_MATRIX[0][0], VIEW_MATRIX[1][0], VIEW_MATRIX[2][0]);
    vec3 up = vec3(VIEW_MATRIX[0][1], VIEW_MATRIX[1][1], VIEW_MATRIX[2][1]);
    float far = length(at - CAMERA_POSITION);
    vec2 size = isSnow ? vec2(0.018 + 0.016 * own.x) : vec2(0.0028 + 0.0004 * far, 0.20 + 0.14 * own.x);
    if (isSnow) at.xz += 0.35 * sin(6.283 * (own + 3.0 * fallen.y * own.yx));
    else up = normalize(vec3(0.10, 1.0, 0.05));
    at += right * (UV0.x * size.x) + up * (UV0.y * size.y);
    vAt = vec3(UV0, smoothstep(2.5, 6.0, far) * (1.0 - smoothstep(15.0, 21.0, far)) * step(own.y, amount));
    POSITION = VIEWPROJECTION_MATRIX * vec4(at, 1.0);
}
