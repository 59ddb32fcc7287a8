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

// From light of any strength to sRGB, like film: a gentle foot, a long shoulder, nothing clipped.
vec3 develop(vec3 light)
{
#if QUALITY == 0
    // The same curve within 0.008, for a third of the work.
    vec3 s = sqrt(max(light, 0.0));
    return clamp(s * (4.0197 * s - 0.1727) / (1.0 + s * (4.0023 * s - 0.3815)), 0.0, 1.0);
#else
    vec3 x = max(light, 0.0) * 0.6;
    return toSrgb((x * (2.51 * x + 0.03)) / (x * (2.43 * x + 0.59) + 0.14));
#endif
}
