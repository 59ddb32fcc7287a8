using EngineLayer;
using JUXFramework;

namespace FOZ;

public static class CustomTweens
{
    /// <summary>Lets the model in a panel grow or shrink.</summary>
    public static TweenRun paddingTo(this GameObjectDisplayPanel panel, float duration, float endValue) =>
        new TweenRun(panel, duration, Ease.Linear).Value(nameof(panel.InnerPadding), endValue).Start();
}
