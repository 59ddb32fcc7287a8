using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The pictures of what the player has won.</summary>
internal static class Awards
{
    public const string BeltSheet = "Sprites/career_belt_sprites";

    private static readonly Color[] metals =
    [
        ThemeColors.Cash,
        Color.Hex(0xD5DBE3),
        Color.Hex(0xCD7F42),
        ThemeColors.Edge.WithAlpha(0.6f),
    ];

    /// <summary>The colour that gives a white trophy its metal.</summary>
    /// <param name="place">0 is the first; anything but 0, 1 and 2 is no place.</param>
    public static Color MetalOf(int place) => metals[place is >= 0 and <= 2 ? place : ^1];

    public static Sprite LoadBelt(string name) => SpriteAtlas.FromResource(BeltSheet)[name];

    public static string BeltName(CareerInfo career, int place) =>
        place switch
        {
            0 => career.FirstPlacePath,
            1 => career.SecondPlacePath,
            2 => career.ThirdPlacePath,
            _ => career.NoPlacePath,
        };
}
