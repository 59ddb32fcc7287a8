/*
 * Names the properties that can be tweened and starts tweens on them. A public method turns its
 * easings into an interpolator with InterpolatorOf and hands it to the Tweener, which writes the
 * first value during the call and the others frame by frame. The offset methods first read the
 * current value and add to it with Sum. Tweens don't know of one another, so two that run on the
 * same property both keep writing it.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace AsyncTweens;

/// <summary>
/// Awaitable tweens: <c>await Tween.To(Tween.LocalScale, logo, Vector3.One, 0.3f, Easing.BackOut)</c>. Without an
/// easing they are linear; vectors and colours take one for all their numbers, or one for each.
/// </summary>
public static class Tween
{
    public static Tweener<Vector3, Placement> Position { get; } =
        new(static c => c.Position, static (c, value) => c.Position = value);

    /// <summary>
    /// The angles are blended as plain numbers: from 350 to 10 it turns back through 180, not on
    /// through 360.
    /// </summary>
    public static Tweener<Vector3, Placement> EulerAngles { get; } =
        new(static c => c.EulerAngles, static (c, value) => c.EulerAngles = value);

    public static Tweener<Vector3, Placement> LocalPosition { get; } =
        new(static c => c.LocalPosition, static (c, value) => c.LocalPosition = value);

    public static Tweener<Vector3, Placement> LocalEulerAngles { get; } =
        new(static c => c.LocalEulerAngles, static (c, value) => c.LocalEulerAngles = value);

    public static Tweener<Vector3, Placement> LocalScale { get; } =
        new(static c => c.LocalScale, static (c, value) => c.LocalScale = value);

    public static Tweener<Vector2, RectPlacement> AnchoredPosition { get; } =
        new(static c => c.AnchoredPosition, static (c, value) => c.AnchoredPosition = value);

    public static Tweener<Vector2, RectPlacement> SizeDelta { get; } =
        new(static c => c.SizeDelta, static (c, value) => c.SizeDelta = value);

    /// <summary>The colour of a flat picture in the world, which is a mesh like any other.</summary>
    public static Tweener<Color, MeshRenderer> SpriteColor { get; } =
        new(static c => c.Material!.Color, static (c, value) => c.Material!.Color = value);

    public static Tweener<Color, UiText> TextColor { get; } =
        new(static c => c.Color, static (c, value) => c.Color = value);

    public static Tweener<Color, UiImage> ImageColor { get; } =
        new(static c => c.Color, static (c, value) => c.Color = value);

    public static Tweener<float, SoundSource> Volume { get; } =
        new(static c => c.Volume, static (c, value) => c.Volume = value);

    /// <summary>
    /// The interpolator is made before the tween starts, so a wrong number of easings throws from
    /// the call itself and leaves the target untouched.
    /// </summary>
    public static Task To<T, C>(
        Tweener<T, C> tweener,
        C context,
        T to,
        float duration,
        params Func<float, float>[] easing
    ) => tweener.To(context, to, duration, InterpolatorOf<T>(easing));

    /// <summary>
    /// The offset counts from the value at the time of the call: a volume of 0.25 with an offset of
    /// 0.5 ends at 0.75.
    /// </summary>
    public static Task ToOffset<T, C>(
        Tweener<T, C> tweener,
        C context,
        T to,
        float duration,
        params Func<float, float>[] easing
    ) => To(tweener, context, Sum(tweener.GetValue(context), to), duration, easing);

    /// <summary>
    /// The tweener reads the current value before it writes the first one, so that is where the
    /// tween ends.
    /// </summary>
    public static Task From<T, C>(
        Tweener<T, C> tweener,
        C context,
        T from,
        float duration,
        params Func<float, float>[] easing
    ) => tweener.From(context, from, duration, InterpolatorOf<T>(easing));

    /// <summary>
    /// The start is the current value plus the offset, and the end is the current value.
    /// </summary>
    public static Task FromOffset<T, C>(
        Tweener<T, C> tweener,
        C context,
        T from,
        float duration,
        params Func<float, float>[] easing
    ) => From(tweener, context, Sum(tweener.GetValue(context), from), duration, easing);

    /// <summary>
    /// Takes both ends from the caller and never reads the current value.
    /// </summary>
    public static Task Full<T, C>(
        Tweener<T, C> tweener,
        C context,
        T from,
        T to,
        float duration,
        params Func<float, float>[] easing
    ) => tweener.Full(context, from, to, duration, InterpolatorOf<T>(easing));

    /// <summary>
    /// Chooses by T and the number of easings; default(T) is there only to match the type, so a T
    /// that is a class gives null and throws. No easings means a second call with Linear. A colour
    /// with two uses the first for red, green and blue and the second for alpha, but with three it
    /// throws. The cast to object gives the arms one common type.
    /// </summary>
    private static IInterpolator<T> InterpolatorOf<T>(Func<float, float>[] easing) =>
        (IInterpolator<T>)(
            (default(T), easing) switch
            {
                (_, []) => (object)InterpolatorOf<T>([Easing.Linear]),
                (float, [var all]) => new FloatInterpolator(all),
                (Vector2, [var all]) => new Vector2Interpolator(all),
                (Vector2, [var x, var y]) => new Vector2Interpolator(x, y),
                (Vector3, [var all]) => new Vector3Interpolator(all),
                (Vector3, [var x, var y, var z]) => new Vector3Interpolator(x, y, z),
                (Color, [var all]) => new ColorInterpolator(all),
                (Color, [var rgb, var a]) => new ColorInterpolator(rgb, a),
                (Color, [var r, var g, var b, var a]) => new ColorInterpolator(r, g, b, a),
                _ => throw new ArgumentException(
                    $"A {typeof(T).Name} can't be tweened with {easing.Length} easings.",
                    nameof(easing)
                ),
            }
        );

    /// <summary>
    /// Adds number by number without clamping: 0.8 and 0.5 give 1.3, even in a colour. A new type
    /// needs an arm here as well as in InterpolatorOf.
    /// </summary>
    private static T Sum<T>(T value, T offset) =>
        (T)(
            (value, offset) switch
            {
                (float a, float b) => (object)(a + b),
                (Vector2 a, Vector2 b) => a + b,
                (Vector3 a, Vector3 b) => a + b,
                (Color a, Color b) => new Color(a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a),
                _ => throw new ArgumentException($"A {typeof(T).Name} can't be tweened.", nameof(offset)),
            }
        );
}
