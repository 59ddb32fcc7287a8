using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The everyday moves and fades of screens, each started at once. They go on while the game is paused.
/// </summary>
public static class TweenExtensions
{
    /// <param name="isRelative">Whether the value is added to the current one.</param>
    public static TweenRun positionTo(
        this Placement self,
        float duration,
        Vector3 endValue,
        Ease easeType,
        bool isRelative = false
    ) => new TweenRun(self, duration, easeType).Position(endValue, isRelative).Start();

    public static TweenRun scaleTo(
        this Placement self,
        float duration,
        float endValue,
        Ease easeType,
        bool isRelative = false
    ) => self.scaleTo(duration, new Vector3(endValue), easeType, isRelative);

    public static TweenRun scaleTo(
        this Placement self,
        float duration,
        Vector3 endValue,
        Ease easeType,
        bool isRelative = false
    ) => new TweenRun(self, duration, easeType).Scale(endValue, isRelative).Start();

    public static TweenRun positionAndScaleTo(
        this Placement self,
        float duration,
        Vector3 endPosition,
        float endScale,
        Ease easeType,
        bool isRelative = false
    ) =>
        new TweenRun(self, duration, easeType)
            .Position(endPosition, isRelative)
            .Scale(new Vector3(endScale), isRelative)
            .Start();

    public static TweenRun alphaTo(
        this UiGroup self,
        float duration,
        float endValue,
        Ease easeType,
        float timescale = 1f
    ) => Alpha(self, duration, endValue, easeType, timescale).Start();

    /// <summary>Begins with the given alpha and ends with the current one.</summary>
    public static TweenRun alphaFrom(this UiGroup self, float duration, float endValue, Ease easeType) =>
        new TweenRun(self, duration, easeType) { IsReverse = true }
            .Value(nameof(UiGroup.Alpha), endValue)
            .Start();

    /// <summary>Fades to one alpha and then to another, each over the whole duration.</summary>
    public static void alphaPulse(
        this UiGroup self,
        float duration,
        float toValue,
        float endValue,
        Ease easeType,
        float timescale
    ) =>
        Alpha(self, duration, toValue, easeType, timescale)
            .Then(Alpha(self, duration, endValue, easeType, timescale))
            .Start();

    /// <summary>Fades a text or an image to the given alpha.</summary>
    public static TweenRun alphaTo(this Graphic self, float duration, float endValue, Ease easeType) =>
        new TweenRun(self, duration, easeType).Value(nameof(Graphic.Alpha), endValue).Start();

    /// <inheritdoc cref="alphaFrom(UiGroup,float,float,Ease)"/>
    public static TweenRun alphaFrom(this Graphic self, float duration, float endValue, Ease easeType) =>
        new TweenRun(self, duration, easeType) { IsReverse = true }
            .Value(nameof(Graphic.Alpha), endValue)
            .Start();

    /// <summary>
    /// A colour is a value, so a copy of it changes: read it from <see cref="TweenRun.Target"/>. The same applies to
    /// the next three methods.
    /// </summary>
    public static TweenRun colorTo(this Color self, float duration, Color endValue, Ease easeType) =>
        new TweenRun(self, duration, easeType).Channels(endValue).Start();

    public static TweenRun colorFrom(this Color self, float duration, Color endValue, Ease easeType) =>
        new TweenRun(self, duration, easeType) { IsReverse = true }
            .Channels(endValue)
            .Start();

    public static TweenRun alphaTo(this Color self, float duration, float endValue, Ease easeType) =>
        self.colorTo(duration, self.WithAlpha(endValue), easeType);

    public static TweenRun alphaFrom(this Color self, float duration, float endValue, Ease easeType) =>
        self.colorFrom(duration, self.WithAlpha(endValue), easeType);

    private static TweenRun Channels(this TweenRun tween, Color color) =>
        tween
            .Value(nameof(color.r), color.r)
            .Value(nameof(color.g), color.g)
            .Value(nameof(color.b), color.b)
            .Value(nameof(color.a), color.a);

    private static TweenRun Alpha(UiGroup group, float duration, float endValue, Ease easeType, float timescale) =>
        new TweenRun(group, duration, easeType) { TimeScale = timescale }.Value(nameof(UiGroup.Alpha), endValue);
}
