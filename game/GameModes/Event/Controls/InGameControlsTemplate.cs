/*
 * Builds the controls that InGameControls binds and shows during a run: corner buttons, pedals,
 * steering pad, gearbox switches and key hints. Build places them and stores each in the UI, with
 * Button, SteeringPad and Gearbox making the pressable parts. The hints pass through OnPlate,
 * which gives them a group with zero alpha, so they stay unseen until InGameControls raises it.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class InGameControlsTemplate()
    : ScreenTemplate<InGameControlsUI>(InGameControls.AssetPath, ScreenKind.Hud)
{
    private const float Edge = HudPieces.Edge,
        SmallButton = 92f;

    private static readonly Color thin = ThemeColors.Panel.WithAlpha(0.55f);

    protected override void Build(RectPlacement screen, InGameControlsUI ui)
    {
        screen.SceneObject.AddComponent<RectTransformRaycaster>();
        // Transparent until Flash raises its alpha for a moment after a screenshot.
        ui.flash = screen.Shape("Flash", Color.White.WithAlpha(0f));

        var corner = screen
            .Row("Corner", 16f)
            .Aligned(TextAlign.Right)
            .At(TextAlign.TopRight, Edge, Edge, 400f, SmallButton);
        ui.takeScreenshot = Button(corner, Icon.Camera, SmallButton).Sized(SmallButton, SmallButton);
        ui.cameraSwitch = Button(corner, Icon.Eye, SmallButton).Sized(SmallButton, SmallButton);
        ui.pause = Button(corner, Icon.Pause, SmallButton).Sized(SmallButton, SmallButton);

        ui.accel = Button(screen, Icon.Up, 280f).At(TextAlign.BottomRight, Edge + 30f, Edge, 280f, 400f);
        ui.brake = Button(screen, Icon.Down, 240f).At(TextAlign.BottomRight, Edge + 360f, Edge, 280f, 260f);
        ui.respawn = Button(screen, Icon.Restart, 140f).At(TextAlign.BottomLeft, Edge + 40f, Edge + 340f, 140f, 140f);
        // EnableRespawnButton expects this group on the button and sets its alpha from the normal
        // or disabled tint, so the icon fades along with the plate.
        ui.respawn.SceneObject.AddComponent<UiGroup>();
        ui.respawn.Tints = new(Color.White, Color.White, Color.White, Color.White.WithAlpha(0.35f));
        ui.leftRight = SteeringPad(screen);
        Gearbox(screen, ui);

        var keys = screen
            .Column("Driving", 12f, new Edges(24f, 24f))
            .At(TextAlign.BottomLeft, Edge + 24f, Edge, 0f, 0f)
            .Fitted(width: true);
        DrivingHints.Driving(OnPlate(keys, out ui.drivingHints)); // beside the truck, whose wheels tell what the keys do
        var respawn = DrivingHints.Respawn(Hints(screen, "Stranded", out ui.respawnHint));
        // Takes the last text in the hint as its label, which InGameControls rewrites with the
        // current help. Inactive texts count too, so the choice doesn't depend on what is switched
        // on at this moment.
        ui.respawnText = respawn.SceneObject.GetComponentsInChildren<UiText>(includeInactive: true).Last();
        DrivingHints.EndRun(Hints(screen, "Wrecked", out ui.endHint));
    }

    /// <summary>
    /// The end hint is left out because it has the same place at the bottom as the respawn hint,
    /// and the two would overlap.
    /// </summary>
    protected override void Fill(InGameControlsUI ui) => ui.drivingHints.Alpha = ui.respawnHint.Alpha = 1f;

    // These buttons are pedals, so they make no sound and never stay lit.
    private static ButtonExtended Button(RectPlacement parent, Icon icon, float size)
    {
        var button = parent
            .Pressable<ButtonExtended>(icon.ToString(), out var look, thin, hasStripes: false)
            .PassedBy();
        // The icon takes about half of the given size: 280 for the throttle gives 145.6.
        look.AddContent(button.Rect.Icon(icon, size * 0.52f));
        button.GetComponent<UIButtonSound>()!.SoundCache = new ButtonSoundCache();
        return button;
    }

    /// <summary>
    /// Each half is 285 wide on a pad of 600, which leaves a gap of 30 in the middle.
    /// </summary>
    private static ButtonDPad SteeringPad(RectPlacement screen)
    {
        var pad = screen
            .Piece("Steering")
            .At(TextAlign.BottomLeft, Edge, Edge, 600f, 280f)
            .SceneObject.AddComponent<ButtonDPad>();
        pad.left = Half(TextAlign.Left, Icon.Left);
        pad.right = Half(TextAlign.Right, Icon.Right);
        pad.onColor = ThemeColors.Accent;
        return pad;

        // Returns the icon and not the plate, so the icon is the graphic that the pad holds for
        // that side.
        Graphic Half(TextAlign side, Icon icon) =>
            pad.SceneObject.Rect!.Shape(icon.ToString(), thin, Theme.Slant).Along(side, 285f).Rect.Icon(icon, 140f);
    }

    private static void Gearbox(RectPlacement screen, InGameControlsUI ui)
    {
        // Three columns of 190 with two gaps of 14 make 598, and two rows of 92 with one gap make
        // 198, so six switches just fit into 600 by 200.
        var switches = screen
            .Grid("Gearbox", 190f, 92f, columns: 3, spacing: 14f)
            .At(TextAlign.TopLeft, Edge, Edge, 600f, 200f);
        ui.lockGroup = switches.SceneObject.AddComponent<UiGroup>();
        // Only the three gears join this group, since one of them excludes the others. The locks
        // and four-wheel drive stay outside it, to be switched independently.
        var gears = switches.SceneObject.AddComponent<ButtonToggleGroup>();
        ui.frontLock = switches.Tab("Front").Says("controls_front_lock");
        ui.fourWheelDrive = switches.Tab("4WD").Says("controls_four_wheel_drive");
        ui.rearLock = switches.Tab("Rear").Says("controls_rear_lock");
        ui.low = switches.Tab("Low", gears).Says("controls_gear_low");
        ui.drive = switches.Tab("Drive", gears).Says("controls_gear_drive");
        ui.high = switches.Tab("High", gears).Says("controls_gear_high");
    }

    /// <summary>
    /// The height is fixed at 84 and the width follows the content, so translated texts of
    /// different lengths fit.
    /// </summary>
    private static RectPlacement Hints(RectPlacement screen, string name, out UiGroup group) =>
        OnPlate(
            screen
                .Row(name, 28f, new Edges(32f, 0f))
                .Aligned(TextAlign.Center)
                .At(TextAlign.Bottom, 0f, Edge / 2f, 0f, 84f)
                .Fitted(width: true, height: false),
            out group
        );

    /// <summary>
    /// The group is handed out because the caller has to store it in the UI, where its alpha is
    /// driven later.
    /// </summary>
    private static RectPlacement OnPlate(RectPlacement hints, out UiGroup group)
    {
        hints.Shape("Plate", ThemeColors.Panel, Theme.Slant).Rect.Loose();
        group = hints.SceneObject.AddComponent<UiGroup>();
        group.Alpha = 0f;
        return hints;
    }
}
