VARYING vec2 vAt; // from the middle, 1 at the edge
void MAIN()
{
    float dark = 1.0 - smoothstep(0.05, 1.0, length(vAt));
    FRAGCOLOR = vec4(mix(vec3(1.0), vec3(0.42, 0.45, 0.50), dark * amount), 1.0); // multiplies what is there
}
