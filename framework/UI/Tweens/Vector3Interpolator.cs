/*
 * Blends two vectors with an easing for each axis; where an easing leaves 0 to 1, that axis goes
 * beyond its two values.
 */
using System;
using System.Numerics;

namespace AsyncTweens;

public readonly struct Vector3Interpolator(
    Func<float, float> easingX,
    Func<float, float> easingY,
    Func<float, float> easingZ
) : IInterpolator<Vector3>
{
    public Vector3Interpolator(Func<float, float> easing)
        : this(easing, easing, easing) { }

    public Vector3 Interpolate(Vector3 startValue, Vector3 endValue, float t) =>
        startValue + (endValue - startValue) * new Vector3(easingX(t), easingY(t), easingZ(t));
}
