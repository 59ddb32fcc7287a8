using JUXFramework;

namespace FOZ;

/// <summary>What controls sound like; for their <see cref="UIButtonSound"/>.</summary>
public static class ThemeSounds
{
    public const string Press = "ui_press", Focus = "ui_focus";

    public static ButtonSoundCache Button { get; } = new() { OnClick = Press };

    /// <summary>For members of a group, which hear of the focus as of a pointer.</summary>
    public static ButtonSoundCache Key { get; } = new() { OnClick = Press, OnPointerEnter = Focus };
}
