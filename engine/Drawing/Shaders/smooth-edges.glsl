// Smooths the jagged edges of a picture that was drawn with one sample a pixel. Each pixel beside an edge follows it both ways to where the step
// ends, and takes as much of the other side as the true edge would have covered there.

#include "full-screen.glsl"

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Texel; // 1 / size, size

out vec4 fragment;

// Blue tells the eye little.
float brightness(vec4 color)
{
    return color.r * 0.34 + color.g * 0.66;
}

void main()
{
    // The outermost pixels repeat their neighbours, which saves a check of the border with each read.
    ivec2 pixel = clamp(ivec2(gl_FragCoord.xy), ivec2(1), ivec2(_Texel.zw) - 2);
    vec4 own = texelFetch(_MainTex, pixel, 0);
    float middle = brightness(own);
    float above = brightness(texelFetch(_MainTex, pixel + ivec2(0, 1), 0)), below = brightness(texelFetch(_MainTex, pixel - ivec2(0, 1), 0));
    float right = brightness(texelFetch(_MainTex, pixel + ivec2(1, 0), 0)), left = brightness(texelFetch(_MainTex, pixel - ivec2(1, 0), 0));
    float most = max(max(max(above, below), max(left, right)), middle), least = min(min(min(above, below), min(left, right)), middle);
    float contrast = most - least;
    bool isOnEdge = contrast > max(0.05, most * 0.14);

    // The edge runs across the direction of the greater change.
    bool isLevel = abs(above + below - 2.0 * middle) >= abs(left + right - 2.0 * middle);
    float first = isLevel ? below : left, second = isLevel ? above : right;
    bool isFirst = abs(first - middle) >= abs(second - middle);
    float other = isFirst ? first : second, step = abs(other - middle) * 0.25, edge = (other + middle) * 0.5;
    ivec2 aside = (isLevel ? ivec2(0, 1) : ivec2(1, 0)) * (isFirst ? -1 : 1);
    vec2 along = isLevel ? vec2(_Texel.x, 0.0) : vec2(0.0, _Texel.y);

    // Between two rows of pixels the picture shows their mean, which changes where the step ends.
    vec2 start = (vec2(pixel) + 0.5 + vec2(aside) * 0.5) * _Texel.xy;
    float back = 1.0, forth = 1.0, backEnd = 0.0, forthEnd = 0.0, stride = 1.0; // the strides grow: far ends matter less
    bool isBackDone, isForthDone;
    int i = 0;
    do // checked at the end, or a software driver would pay for one more round
    {
        if (abs(backEnd) < step) backEnd = brightness(texture(_MainTex, start - along * back)) - edge;
        if (abs(forthEnd) < step) forthEnd = brightness(texture(_MainTex, start + along * forth)) - edge;
        isBackDone = abs(backEnd) >= step;
        isForthDone = abs(forthEnd) >= step;
        if (!isBackDone) back += stride;
        if (!isForthDone) forth += stride;
        stride += 1.0;
    } while (++i < 4 && isOnEdge && !(isBackDone && isForthDone));
    float nearEnd = back < forth ? backEnd : forthEnd;
    bool isCut = (nearEnd < 0.0) != (middle < edge); // only the side that the step cuts into changes
    float share = isCut ? 0.5 - min(back, forth) / (back + forth) : 0.0;

    // A lone pixel that stands out is an edge on all sides.
    float lone = clamp(abs((above + below + left + right) * 0.25 - middle) / max(contrast, 0.001), 0.0, 1.0);
    share = isOnEdge ? max(share, lone * lone * 0.45) : 0.0;
    fragment = vec4(mix(own.rgb, texelFetch(_MainTex, pixel + aside, 0).rgb, share), own.a);
}
#endif
