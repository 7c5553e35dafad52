void MAIN() { FRAGCOLOR = vec4(0.55, 0.58, 0.69, 1.0); } // multiplies what is there
