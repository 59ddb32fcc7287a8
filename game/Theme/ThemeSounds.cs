using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What controls sound like; for their <see cref="UIButtonSound"/>.</summary>
public static class ThemeSounds
{
    public const string Press = GameAudio.Clips.Ok,
        Focus = GameAudio.Clips.Select,
        Back = GameAudio.Clips.Back,
        Buy = "ui_buy",
        Error = "ui_error",
        Upgrade = "ui_upgrade";

    public static ButtonSoundCache Button { get; } = new() { OnClick = Press };

    /// <summary>For members of a group, to which the focus is reported like a pointer.</summary>
    public static ButtonSoundCache Key { get; } = new() { OnClick = Press, OnPointerEnter = Focus };

    public static ButtonSoundCache BackButton { get; } = new() { OnClick = Back };

    /// <summary>Plays a sound, or nothing while the content is still being made.</summary>
    public static void Play(string sound)
    {
        if (SoundGroups.Has(sound))
            SoundGroups.Play(sound);
    }
}
