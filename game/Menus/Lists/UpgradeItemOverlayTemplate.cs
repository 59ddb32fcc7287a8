/*
 * Builds the three marks, all hidden at first, and the animation that bursts the lock.
 * UpgradeItemOverlay shows or hides each mark, and its Unlock clears the parameter that starts the
 * burst.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class UpgradeItemOverlayTemplate()
    : ScreenTemplate<UpgradeItemOverlayUI>(UpgradeItemOverlay.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample() => new UpgradeItemOverlay(showLock: true, showNone: false);

    protected override void Build(RectPlacement screen, UpgradeItemOverlayUI ui)
    {
        ui.noneIcon = screen.Icon(Icon.None, 130f, ThemeColors.Quiet).Hidden();
        ui.loadingIcon = screen.Spinner(64f).GetComponent<UiImage>()!.Hidden();
        ui.lockIcon = screen.Icon(Icon.Lock, 96f).Hidden();

        // The lock first shrinks to 85 % at 0.15, then swells to 180 % at 0.5, where the clip
        // ends. Its alpha holds at 1 until 0.15 and reaches 0 at the same end, so it vanishes at
        // its largest.
        var swell = ThemeMotions.Curve((0f, 1f), (0.15f, 0.85f), (0.5f, 1.8f));
        // The tracks find the lock by its name, so the icon has to be built first.
        var burst = new MotionClip("Burst", 0.5f)
        {
            Tracks =
            [
                new MotionTrack(ui.lockIcon.Name, MotionMember.Scale, swell, swell),
                new MotionTrack(
                    ui.lockIcon.Name,
                    MotionMember.Of<UiImage>(nameof(UiImage.Alpha)),
                    ThemeMotions.Curve((0.15f, 1f), (0.5f, 0f))
                ),
            ],
        };
        ui.animator = screen.SceneObject.AddComponent<StateAnimator>();
        // Locked starts at 1, which keeps the plan in Shut until it turns false. No transition
        // leads back from Open.
        ui.animator.Plan = new StatePlan(
            "Overlay",
            [new(UpgradeItemOverlay.Locked, ParameterKind.Bool, Default: 1f)],
            new MotionLayer(new("Shut"), new("Open", burst))
            {
                Transitions =
                [
                    new(
                        "Shut",
                        "Open",
                        Conditions: new MotionCondition(UpgradeItemOverlay.Locked, ConditionKind.False)
                    ),
                ],
            }
        );
    }
}
