/*
 * Blends two colours with a separate easing for each channel. The shorter constructors spread one
 * or two easings over the four that Interpolate calls.
 */
using System;
using EngineLayer;

namespace AsyncTweens;

public readonly struct ColorInterpolator(
    Func<float, float> easingR,
    Func<float, float> easingG,
    Func<float, float> easingB,
    Func<float, float> easingA
) : IInterpolator<Color>
{
    public ColorInterpolator(Func<float, float> easingRGB, Func<float, float> easingA)
        : this(easingRGB, easingRGB, easingRGB, easingA) { }

    public ColorInterpolator(Func<float, float> easing)
        : this(easing, easing) { }

    /// <summary>
    /// Lerp isn't clamped, so an easing that gives 1.1 carries its channel a tenth beyond the end
    /// value.
    /// </summary>
    public Color Interpolate(Color startValue, Color endValue, float t) =>
        new(
            float.Lerp(startValue.r, endValue.r, easingR(t)),
            float.Lerp(startValue.g, endValue.g, easingG(t)),
            float.Lerp(startValue.b, endValue.b, easingB(t)),
            float.Lerp(startValue.a, endValue.a, easingA(t))
        );
}
