// Of a hall: lit from above in the middle, with two rings in its club's colours
void MAIN()
{
    float out_ = length(VAR_WORLD_POSITION.xz) / radius, width = fwidth(out_);
    vec3 c = mix(vec3(0.105, 0.115, 0.13), vec3(0.018, 0.024, 0.030), smoothstep(0.05, 1.0, out_));
    float first = smoothstep(-width, width, 0.016 - abs(out_ - 0.66)), second = smoothstep(-width, width, 0.005 - abs(out_ - 0.69));
    c = mix(c, mix(c, ring * ring, 0.6), first);
    c = mix(c, mix(c, otherRing * otherRing, 0.6), second);
    SHARED.albedo = c;
    SHARED.ao = 1.0;
    SHARED.gloss = 0.12;
    SHARED.soft = 0.3;
    SHARED.sunny = 1.0;
    BASE_COLOR = vec4(1.0);
}
