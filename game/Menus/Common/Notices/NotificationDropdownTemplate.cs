/*
 * Builds the banner that NotificationDropdown fills, and the state plan that slides it in and out
 * at the lower edge. The parameters and the exit state take their names from NotificationDropdown,
 * so that both sides speak of the same ones. VisibleName brings the banner in when it turns true
 * and sends it away when it turns false, while HideImmediateName puts it at rest.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class NotificationDropdownTemplate()
    : ScreenTemplate<NotificationDropdownUI>(NotificationDropdown.AssetPath, ScreenKind.Hud)
{
    private const float Shown = 0f,
        Away = -120f; // from the lower edge: below the buttons there, and far from titles, clocks and scores

    protected override int Order => ScreenOrder.Notification;

    public override IMenu Sample()
    {
        var dropdown = new NotificationDropdown();
        dropdown.Popup("menu_loading", progress: true, animate: true);
        return dropdown;
    }

    protected override void Build(RectPlacement screen, NotificationDropdownUI ui)
    {
        // Clicks pass through the notice to whatever lies beneath it, since the game goes on
        // meanwhile.
        screen.GetComponent<UiGroup>()!.BlocksPointer = false;
        // The motion track finds this row by its name, so "Banner" has to be the same in Slide.
        // The width follows the message.
        var banner = screen
            .Row("Banner", 28f, new Edges(60f, 4f))
            .Aligned(TextAlign.Center)
            .At(TextAlign.Bottom, 0f, Shown, 0f, 0f)
            .Fitted(width: true);
        banner
            .Shape("Plate", ThemeColors.PanelSolid, Theme.Slant)
            .Rect.Loose()
            .Shape("Stripe", ThemeColors.Accent, Theme.Slant)
            .Along(TextAlign.Left, 12f);
        ui.progressIndicator = banner.Spinner(44f).SceneObject;
        ui.messageText = banner.Label("", 40f);
        // A group of its own lets the message change its alpha without the plate and the spinner.
        ui.messageCanvasGroup = ui.messageText.SceneObject.AddComponent<UiGroup>();
        screen.SceneObject.AddComponent<StateAnimator>().Plan = Plan();
    }

    // At rest it stands in its place, for messages that come without motion.
    private static StatePlan Plan() =>
        new(
            "Notification",
            [
                new(NotificationDropdown.VisibleName, ParameterKind.Bool),
                new(NotificationDropdown.DismissName, ParameterKind.Bool),
                new(NotificationDropdown.HideImmediateName, ParameterKind.Trigger),
            ],
            new MotionLayer(
                new("Rest"),
                new("Enter", Slide(Away, Shown)),
                new(NotificationDropdown.ExitName, Slide(Shown, Away))
            )
            {
                // The first two have no source state, so they aren't tied to one. The way out
                // starts only from Enter: a message that came without motion is at rest, and
                // doesn't slide away.
                Transitions =
                [
                    new(null, "Rest", Conditions: new MotionCondition(NotificationDropdown.HideImmediateName)),
                    new(null, "Enter", Conditions: new MotionCondition(NotificationDropdown.VisibleName)),
                    new(
                        "Enter",
                        NotificationDropdown.ExitName,
                        Conditions: new MotionCondition(NotificationDropdown.VisibleName, ConditionKind.False)
                    ),
                ],
            }
        );

    /// <summary>
    /// Moves the banner in a quarter of a second. Slide(-120, 0) raises it by 120 into its place,
    /// and Slide(0, -120) is the way back.
    /// </summary>
    private static MotionClip Slide(float from, float to) =>
        new("Slide", 0.25f)
        {
            Tracks =
            [
                new MotionTrack(
                    "Banner",
                    MotionMember.AnchoredPosition,
                    null,
                    ThemeMotions.Curve((0f, from), (0.25f, to))
                ),
            ],
        };
}
