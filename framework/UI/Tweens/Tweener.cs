using System;
using System.Threading.Tasks;
using EngineLayer;

namespace AsyncTweens;

/// <summary>
/// A value that can be tweened on any target of a type. A tween takes game time, and can't be stopped.
/// </summary>
public readonly struct Tweener<T, C>(Func<C, T> getter, Action<C, T> setter)
{
    public Func<C, T> GetValue => getter;

    public Action<C, T> SetValue => setter;

    public Task To(C context, T to, float duration, IInterpolator<T> interpolator) =>
        Full(context, getter(context), to, duration, interpolator);

    /// <summary>Jumps to the value, and moves back to where it was.</summary>
    public Task From(C context, T from, float duration, IInterpolator<T> interpolator) =>
        Full(context, from, getter(context), duration, interpolator);

    /// <summary>
    /// Writes the first value at once, and the next at the end of each frame. Without a duration it stays at the first.
    /// </summary>
    public async Task Full(C context, T from, T to, float duration, IInterpolator<T> interpolator)
    {
        setter(context, interpolator.Interpolate(from, to, 0f));
        for (float currentTime = 0f; currentTime < duration; )
        {
            await Wait.EndOfFrame;
            currentTime += Clock.Delta;
            setter(context, interpolator.Interpolate(from, to, MathF.Min(currentTime / duration, 1f)));
        }
    }
}
