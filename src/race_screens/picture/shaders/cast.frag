void MAIN() { FRAGCOLOR = vec4(mix(vec3(1.0), vec3(0.55, 0.58, 0.69), shadows), 1.0); } // multiplies what is there
