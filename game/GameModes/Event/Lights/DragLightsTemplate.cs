/*
 * Builds the gantry for the start lights: two hidden housings, an empty row and the sprites of lit
 * lamps. RacingLightsHUD fills the row with lamps, and its subclasses each show one housing.
 */
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;

namespace FOZ;

internal sealed class DragLightsTemplate() : ScreenTemplate<DragLightsUI>(RacingLightsHUD.AssetPath, ScreenKind.Hud)
{
    public const float Lamp = 170f;
    public const string Lamps = "Sprites/Start lamp ";

    /// <summary>
    /// Build picks from these by index, so the order must stay: staging, amber, green, red.
    /// </summary>
    public static readonly string[] Colors = ["white", "amber", "green", "red"];

    /// <summary>
    /// Lights the lamps 0 to 3, so the sequence needs at least four.
    /// </summary>
    public override IMenu Sample()
    {
        var display = new DragLightsHUD(new DragLights());
        for (int lamp = 0; lamp < 4; lamp++)
            display.LightsChanged(lamp, true);
        return display;
    }

    protected override void Build(RectPlacement screen, DragLightsUI ui)
    {
        var gantry = screen.Piece("Gantry").At(TextAlign.Top, 0f, 290f, 1000f, Lamp + 30f);
        ui.dragLights = Housing(gantry, 5);
        ui.freestyleLights = Housing(gantry, 2);
        ui.lightGroup = gantry.Row("Lamps", 0f).Aligned(TextAlign.Center);
        ui.stagingLightsOn = Picture(Colors[0]);
        ui.amberLightsOn = Picture(Colors[1]);
        ui.greenLightsOn = Picture(Colors[2]);
        ui.redLightsOn = Picture(Colors[3]);
    }

    public static Sprite Picture(string colour) => AssetStore.Load<Sprite>(Lamps + colour)!;

    /// <summary>
    /// Five lamps give a width of 5 * 170 + 40 = 890, two give 380; both fit the gantry's 1000. The
    /// radius of 97 is half the height of 194, which makes the ends round.
    /// </summary>
    private static SceneObject Housing(RectPlacement gantry, int lamps)
    {
        var housing = gantry
            .Shape("Housing", Color.Hex(0x0C0E12, 0.94f))
            .At(TextAlign.Center, 0f, 0f, lamps * Lamp + 40f, Lamp + 24f);
        housing.Radius = Lamp * 0.5f + 12f;
        housing.TopColor = ThemeColors.Key;
        return housing.Hidden().SceneObject;
    }
}
