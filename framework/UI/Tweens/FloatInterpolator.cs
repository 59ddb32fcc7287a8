/*
 * Blends two floats by the eased time, unclamped, so an easing may overshoot.
 */
using System;

namespace AsyncTweens;

public readonly struct FloatInterpolator(Func<float, float> easing) : IInterpolator<float>
{
    public float Interpolate(float startValue, float endValue, float t) =>
        startValue + (endValue - startValue) * easing(t);
}
