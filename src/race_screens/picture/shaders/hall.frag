VARYING vec2 vAt; // panels around, and down from the top
void MAIN() { FRAGCOLOR = vec4(texture(picture, vec2(vAt.x, clamp(1.0 - vAt.y, 0.003, 0.997))).rgb, 1.0); }
