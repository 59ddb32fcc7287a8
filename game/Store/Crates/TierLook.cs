/*
 * Turns a tier into its colour and the key of its name.
 */
using EngineLayer;
using FOZ.MysteryBox;

namespace FOZ;

/// <summary>How the rarity of a reward is shown.</summary>
internal static class TierLook
{
    /// <summary>
    /// Indexed by the number of the tier, so the order must follow Tier, and a tier past the end
    /// throws.
    /// </summary>
    private static readonly Color[] colors =
    [
        ThemeColors.Quiet,
        ThemeColors.Good,
        Color.Hex(0x3FA9F5),
        Color.Hex(0xC061FF),
        ThemeColors.Cash,
    ];

    public static Color ToColor(this Tier tier) => colors[(int)tier];

    /// <summary>
    /// Tier.Common gives "mysterybox_tier_common", whatever the player's culture.
    /// </summary>
    public static string NameKey(this Tier tier) => "mysterybox_tier_" + tier.ToString().ToLowerInvariant();
}
