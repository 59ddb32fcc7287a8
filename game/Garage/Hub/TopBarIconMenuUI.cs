/*
 * Hands the top bar's widgets from the template to TopBarIconMenu. The cash icon and the crate
 * badge are kept apart from their buttons because they change on their own.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class TopBarIconMenuUI : UI
{
    public ButtonExtended MysteryBox { get; internal set; } = null!;
    public ButtonExtended Options { get; internal set; } = null!;
    public ButtonExtended Leaderboards { get; internal set; } = null!;
    public ButtonExtended Achievements { get; internal set; } = null!;
    public ButtonExtended MoreCash { get; internal set; } = null!;
    public UiImage MoreCashIcon { get; internal set; } = null!;
    public RectPlacement MysteryBoxNotificationArea { get; internal set; } = null!;
    public UiText AvailableBoxes { get; internal set; } = null!;
}
