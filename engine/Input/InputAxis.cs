using System;

namespace EngineLayer;

/// <summary>Two actions as the two ends of one axis.</summary>
public sealed class InputAxis
{
    private readonly InputAction negative,
        positive;

    /// <summary>
    /// Negative or positive, depending on which side is moved further; equal sides cancel out. Some sources report
    /// negative numbers on the negative side, so only their size counts.
    /// </summary>
    public float Value => Combine(negative.Value, positive.Value);
    public float LastValue => Combine(negative.LastValue, positive.LastValue);

    public BindingSourceType LastInputType =>
        (negative.LastInputTick > positive.LastInputTick ? negative : positive).LastInputType;

    internal InputAxis(InputAction negative, InputAction positive) =>
        (this.negative, this.positive) = (negative, positive);

    internal static float Combine(float negative, float positive)
    {
        negative = MathF.Abs(negative);
        positive = MathF.Abs(positive);
        return positive > negative ? positive
            : positive < negative ? -negative
            : 0f;
    }
}
