/*
 * Blends two vectors number by number, with an easing for each, so X and Y can follow different
 * curves.
 */
using System;
using System.Numerics;

namespace AsyncTweens;

public readonly struct Vector2Interpolator(Func<float, float> easingX, Func<float, float> easingY)
    : IInterpolator<Vector2>
{
    public Vector2Interpolator(Func<float, float> easing)
        : this(easing, easing) { }

    public Vector2 Interpolate(Vector2 startValue, Vector2 endValue, float t) =>
        startValue + (endValue - startValue) * new Vector2(easingX(t), easingY(t));
}
