// Ripples as four bytes: red holds heights, green depths, in steps that begin at 1; blue the fraction of a step. Still water is
// black. Read it at the middle of a pixel only: fractions can't be blended.

const float MOST = 0.5; // metres

float readHeight(vec4 texel)
{
    float whole = max(texel.r, texel.g) * 255.0;
    if (whole < 0.5) return 0.0;
    float size = (floor(whole + 0.5) - 1.0 + texel.b) / 254.0 * MOST;
    return texel.r > texel.g ? size : -size;
}

vec4 writeHeight(float height)
{
    float size = min(abs(height) / MOST, 1.0) * 254.0;
    if (size < 0.01) return vec4(0.0, 0.0, 0.0, 1.0);
    float whole = (min(floor(size), 253.0) + 1.0) / 255.0;
    return vec4(height > 0.0 ? whole : 0.0, height > 0.0 ? 0.0 : whole, size - min(floor(size), 253.0), 1.0);
}
