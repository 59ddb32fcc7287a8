/*
 * Holds the curves that can be passed by name wherever a tween takes a Func of float to float.
 * Linear gives back its input, BackInOut and ElasticInOut are worked out here by Mirrored from a
 * wide ease-in, and the others hand the time to the engine's Ease. There is no state, and nothing
 * here clamps the time: it should run from 0 to 1.
 */
using System;
using EngineLayer;

namespace AsyncTweens;

/// <summary>
/// Functions that give the share of the way done for a share of the time. In: slow at first. Out: slow at the end.
/// </summary>
public static class Easing
{
    /// <summary>
    /// Tween falls back on this one when it gets no easing.
    /// </summary>
    public static float Linear(float t) => t;

    public static float SineIn(float t) => Ease.SineIn.Apply(t);

    public static float SineOut(float t) => Ease.SineOut.Apply(t);

    public static float SineInOut(float t) => Ease.SineInOut.Apply(t);

    public static float QuadIn(float t) => Ease.QuadIn.Apply(t);

    public static float QuadOut(float t) => Ease.QuadOut.Apply(t);

    public static float QuadInOut(float t) => Ease.QuadInOut.Apply(t);

    public static float CubicIn(float t) => Ease.CubicIn.Apply(t);

    public static float CubicOut(float t) => Ease.CubicOut.Apply(t);

    public static float CubicInOut(float t) => Ease.CubicInOut.Apply(t);

    public static float QuartIn(float t) => Ease.QuartIn.Apply(t);

    public static float QuartOut(float t) => Ease.QuartOut.Apply(t);

    public static float QuartInOut(float t) => Ease.QuartInOut.Apply(t);

    public static float QuintIn(float t) => Ease.QuintIn.Apply(t);

    public static float QuintOut(float t) => Ease.QuintOut.Apply(t);

    public static float QuintInOut(float t) => Ease.QuintInOut.Apply(t);

    public static float ExpoIn(float t) => Ease.ExpoIn.Apply(t);

    public static float ExpoOut(float t) => Ease.ExpoOut.Apply(t);

    public static float ExpoInOut(float t) => Ease.ExpoInOut.Apply(t);

    public static float CircIn(float t) => Ease.CircIn.Apply(t);

    public static float CircOut(float t) => Ease.CircOut.Apply(t);

    public static float CircInOut(float t) => Ease.CircInOut.Apply(t);

    public static float BackIn(float t) => Ease.BackIn.Apply(t);

    public static float BackOut(float t) => Ease.BackOut.Apply(t);

    /// <summary>
    /// Dips to about -0.1 near t = 0.24 and rises to about 1.1 near t = 0.76.
    /// </summary>
    public static float BackInOut(float t) => Mirrored(t, WideBack);

    public static float ElasticIn(float t) => Ease.ElasticIn.Apply(t);

    public static float ElasticOut(float t) => Ease.ElasticOut.Apply(t);

    public static float ElasticInOut(float t) => Mirrored(t, WideElastic);

    public static float BounceIn(float t) => Ease.BounceIn.Apply(t);

    public static float BounceOut(float t) => Ease.BounceOut.Apply(t);

    public static float BounceInOut(float t) => Ease.BounceInOut.Apply(t);

    // These two overshoot more when they have only half the time.
    private static float WideBack(float t) => t * t * (3.5949094f * t - 2.5949094f);

    /// <summary>
    /// The sine has a period of 0.45, and 1.1125 is 1 plus a quarter of it, so at t = 1 the sine is
    /// -1 and the result 1. At t = 0 the formula would leave about 0.00017, hence the exact 0.
    /// </summary>
    private static float WideElastic(float t) =>
        t == 0f ? 0f : -MathF.Pow(2f, 10f * (t - 1f)) * MathF.Sin((t - 1.1125f) * MathF.Tau / 0.45f);

    /// <summary>
    /// Runs the ease-in at double speed and half height, then the same curve turned about the
    /// middle. The halves meet at 0.5 only if easeIn(1) is 1. With WideBack, t = 0.25 gives about
    /// -0.2 / 2 = -0.1, and t = 0.75 gives 1.1.
    /// </summary>
    private static float Mirrored(float t, Func<float, float> easeIn) =>
        t < 0.5f ? easeIn(2f * t) / 2f : 1f - easeIn(2f - 2f * t) / 2f;
}
