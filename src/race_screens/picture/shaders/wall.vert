VARYING vec2 vAt; // units: along, up
void MAIN() { vAt = UV0 + vec2(INSTANCE_DATA.x * 2.5, 0.0); }
