using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Reads what the player is about to see on worker threads, because a picture takes longer to read than a frame may
/// last.
/// </summary>
internal static class ReadAhead
{
    /// <summary>Reads the pictures for the first look at the venues, from the garage.</summary>
    public static void EventChoice(Profile profile)
    {
        if (!EngineLoop.HasWindow)
            return; // then nobody sees a halt, and the work would be in vain
        AssetStore.LoadAsync<SpriteSheet>(Awards.BeltSheet);
        LevelInfo[] levels = [.. Info.ByType<LevelInfo>()];
        Venue(levels[Math.Clamp(profile.LastLevelIndex, 0, levels.Length - 1)]);
    }

    public static void Venue(LevelInfo level)
    {
        if (!EngineLoop.HasWindow)
            return;
        AssetStore.LoadAsync<Sprite>(level.Logo);
        AssetStore.LoadAsync<Sprite>(level.Image);
        AssetStore.LoadAsync<Sprite>(level.Image + "_circuit");
    }

    /// <summary>
    /// Reads what a run shows from its start on. It blocks, so it must be called behind the loading screen.
    /// </summary>
    public static void Run()
    {
        Config.Get<TrickConfig>();
        _ = AssetStore.Load<UVTimerFontAsset>(UVTimer.DEFAULT_FONT_ASSET_LOCATION)?.FontAtlas;
        foreach (string color in DragLightsTemplate.Colors)
            DragLightsTemplate.Picture(color);
    }
}
