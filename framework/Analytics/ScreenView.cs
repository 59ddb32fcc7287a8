/*
 * Builds a screen_view event from a screen's class and its name, which may be null.
 */
namespace JUXFramework.Analytics;

internal sealed class ScreenView : Analytic
{
    public ScreenView(string? name, string screenClass)
        : base("screen_view")
    {
        Add("screenName", name);
        Add("screenClass", screenClass);
    }
}
