using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The developer's quick overlay, to which modes and phases add their own part by declaring it in every frame. F1 shows
/// and hides it, in a development build only.
/// </summary>
public static class QUI
{
    private static QuickPanel? panel;

    public static bool Enabled
    {
        get => panel.Exists();
        set
        {
            if (value == Enabled)
                return;
            if (value)
            {
                panel = new SceneObject(nameof(QUI)).AddComponent<QuickPanel>();
                SceneList.Keep(panel.SceneObject);
                return;
            }
            Hide();
            EngineObject.Destroy(panel!.SceneObject);
            panel = null;
        }
    }

    public static bool IsShowing => DevOverlay.Visible;

    [StartUpStep]
    public static void Setup() => Enabled = DebugSession.IsAllowed;

    public static void Show() => DevOverlay.Visible = Enabled;

    public static void Hide() => DevOverlay.Visible = false;

    public static void Label(string text) => Declare(new(QuickPanel.Kind.Label, text));

    /// <summary>True in one frame for each click.</summary>
    public static bool Button(string name) => Declare(new(QuickPanel.Kind.Button, name)) is not null;

    /// <summary>True in the frames in which it changes the value.</summary>
    public static bool Slider(string name, ref float value, float min = 0f, float max = 1f)
    {
        if (Declare(new(QuickPanel.Kind.Slider, name, value, min, max)) is not { } changed)
            return false;
        value = changed;
        return true;
    }

    private static float? Declare(QuickPanel.Control control) => IsShowing && Enabled ? panel!.Declare(control) : null;
}
