// Colours between files, light and screen.

const vec3 LUMINANCE = vec3(0.2126, 0.7152, 0.0722);

// From sRGB to linear light. Within 0.002 of the exact curve, and without a power.
vec3 toLinear(vec3 c)
{
    return c * (c * (c * 0.305306011 + 0.682171111) + 0.012522878);
}

// Back again; three roots come close to the exact curve and cost less than its power.
vec3 toSrgb(vec3 c)
{
    vec3 root = sqrt(max(c, 0.0)), fourth = sqrt(root), eighth = sqrt(fourth);
    return clamp(0.662002687 * root + 0.684122060 * fourth - 0.323583601 * eighth - 0.022541147 * c, 0.0, 1.0);
}

// From light of any strength to sRGB, like film: a soft foot that keeps shades readable, a long shoulder, nothing clipped.
vec3 develop(vec3 light)
{
    light = max(light, 0.0);
#if QUALITY == 0
    // The same curve within 0.01, with the contrast that other qualities get from their effects, for a third of the work.
    vec3 s = sqrt(light);
    return clamp(s * (1.8802 * s + 0.4599) / (1.0 + s * (1.9576 * s + 0.0286)), 0.0, 1.0);
#else
    // Strong colours bleed into each other, so that red paint in the sun gets brighter towards white instead of lying there as one flat patch.
    light = mix(light, vec3(dot(light, vec3(0.3333))), 0.07);
    vec3 x = pow(light, vec3(1.25)), color = toSrgb(x / (x + 0.78));
    return clamp(mix(vec3(dot(color, LUMINANCE)), color, 1.1), 0.0, 1.0);
#endif
}
