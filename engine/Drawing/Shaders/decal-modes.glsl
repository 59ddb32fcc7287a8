// The ways in which a decal's picture can be coloured. All colours here are sRGB, as in the picture.

uniform float _Outline = 0.0, _Brightness = 1.0, _Glow = 1.0;

// One bit each, in the order of the switches; no bit means plain colour.
const int GRAY = 1, SOLID = 2, OUTLINE = 4, OUTLINE_REVERSED = 8, GLOW = 16, PATTERN = 32, PATTERN_GRAY = 64;

float grayOf(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

// The highest alpha at this distance round a place, given as a share of the picture's width.
float spread(sampler2D picture, vec2 place, float distance, int directions)
{
    float most = 0.0;
    for (int i = 0; i < directions; i++)
    {
        float angle = float(i) * 0.7853982;
        most = max(most, texture(picture, place + vec2(cos(angle), sin(angle)) * distance).a);
    }
    return most;
}

// A software driver executes both sides of a branch, but no loop of zero rounds, so the expensive modes are loops.
vec4 decalColor(sampler2D picture, vec2 place, vec4 tint, int mode)
{
    // The jump from one repetition to the next must not count as a change of size.
    bool repeats = (mode & (PATTERN | PATTERN_GRAY)) != 0;
    float times = repeats ? 4.0 : 1.0;
    vec4 texel = textureGrad(picture, repeats ? fract(place * times) : place, dFdx(place) * times, dFdy(place) * times);

    bool hasLine = (mode & (OUTLINE | OUTLINE_REVERSED)) != 0;
    float line = max(spread(picture, place, 0.005 + _Outline * 0.04, hasLine ? 8 : 0), texel.a), halo = 0.0;
    int rings = mode == GLOW ? 3 : 0;
    for (int ring = 1; ring <= rings; ring++) halo += spread(picture, place, float(ring) * 0.022 * _Glow, 8) * 0.25;

    if ((mode & (GRAY | PATTERN_GRAY)) != 0) texel.rgb = vec3(grayOf(texel.rgb)) * tint.rgb;
    else if (mode == SOLID) texel.rgb = tint.rgb;
    else if (mode == OUTLINE) texel = vec4(mix(tint.rgb, texel.rgb, texel.a), line);
    else if (mode == OUTLINE_REVERSED) texel = vec4(tint.rgb, line * (1.0 - texel.a));
    else if (mode == GLOW) texel = vec4(mix(tint.rgb, texel.rgb, texel.a), max(texel.a, halo));
    else texel.rgb *= tint.rgb;
    return vec4(texel.rgb * _Brightness, texel.a * tint.a);
}
