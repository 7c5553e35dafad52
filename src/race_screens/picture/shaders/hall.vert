VARYING vec2 vAt; // panels around, and down from the top
void MAIN() { vAt = UV0 * vec2(pairs, 1.0); POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0); }
