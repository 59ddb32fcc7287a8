/*
 * Builds one screen that shows widgets in different states, for checking looks and input by hand.
 * Open prepares the mode and its input and then calls Build, which is static and so can also be
 * used without a mode. Build lays out buttons, controls, a list of greetings, a card, a model and
 * key hints at fixed offsets from the screen's edges, and AddModel sets a 3D box between two
 * texts. DRIVE is the only button with a handler, which opens a popup.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>Every widget in every state on one screen, to be looked at and tried by mouse, keys, pad and touch.</summary>
public sealed class WidgetPage : GameModeBase
{
    /// <summary>A greeting in each language the game speaks; the right-to-left ones as the localiser hands them over.</summary>
    private static readonly (string Text, bool RightToLeft)[] greetings =
    [
        ("Ready to race?", false), ("Prêt à foncer ?", false), ("Bereit fürs Rennen?", false), ("¿Listo para correr?", false),
        ("Готов к гонке?", false), ("달릴 준비 됐나요?", false), ("レースの準備はいい？", false), ("准备好比赛了吗？", false),
        ("พร้อมแข่งหรือยัง?", false), ("מוכנים למרוץ 4202?", true),
        ("\uFEEB\uFEDE \uFE83\uFEE7\uFE96 \uFE9F\uFE8E\uFEEB\uFEB0\u061F", true),
    ];

    public override void Open()
    {
        base.Open();
        // Build doesn't do this itself, so whoever calls Build alone has to provide the input
        // module first, as ScreenStage.Prepare does.
        GameInputModule.Provide();
        Build();
    }

    /// <summary>The page alone.</summary>
    public static void Build()
    {
        var screen = new SceneObject("WidgetPage", isRect: true).Screen();
        screen.Shape("Backdrop", Color.Hex(0x30363B)).TopColor = Color.Hex(0x6A5B4C);
        screen.Title("WIDGETS", "EVERY STATE · EVERY DEVICE");
        screen.Cash(24850);

        var buttons = screen.Column("Buttons", 22f).At(TextAlign.TopLeft, 120f, 330f, 620f, 760f);
        buttons.Button("DRIVE", "Copper Bowl is open").Clicked += AskSomething;
        buttons.Button("WORKSHOP");
        buttons.Button("PAINT SHOP");
        var locked = buttons.Button("LOCKED", "Level 12");
        locked.Interactable = false;
        buttons.Field("Name your truck").Limit = 20;

        var controls = screen.Column("Controls", 18f).At(TextAlign.TopLeft, 860f, 330f, 940f, 800f);
        controls.Toggle("Vibration", isOn: true);
        controls.Toggle("Ghost truck");
        controls.Toggle("Not available", isOn: true).Interactable = false;
        controls.Choice("Quality", ["Low", "Medium", "High"], chosen: 2);
        controls.Slider("Music", 0f, 10f, 7f).IsWhole = true;
        controls.Slider("Steering", 0f, 2f, 0.8f);
        controls.Slider("Not available", 0f, 10f, 4f).Interactable = false;

        var list = screen.List("Languages");
        ((RectPlacement)list.Placement).At(TextAlign.TopRight, 100f, 330f, 600f, 640f);
        foreach (var (text, rightToLeft) in greetings)
        {
            // The button starts without text, and its label is looked up among the children,
            // hidden ones included, to be styled here. A button without such a label would fail on
            // the next line.
            var label = list.Content!.Button("").GetComponentInChildren<UiText>(includeInactive: true)!;
            label.Font = ThemeFonts.Text;
            label.FontSize = 46f;
            label.Slant = 0f;
            label.RightToLeft = rightToLeft;
            label.Text = text;
            label.Align = rightToLeft ? TextAlign.Right : TextAlign.Left;
        }

        // Card returns the piece that takes the bars, but the piece to be placed on the screen is
        // its parent.
        var card = screen.Card("MULEKICK", "PICK-UP · 1,480 HP");
        ((RectPlacement)card.Parent!).At(TextAlign.BottomRight, 100f, 90f, 700f, 260f);
        // The three bars cover no preview, a preview above the value (0.6 to 0.7) and one below it
        // (0.7 to 0.6).
        card.Bar("POWER", 0.8f);
        card.Bar("GRIP", 0.6f, preview: 0.7f);
        card.Bar("TOUGHNESS", 0.7f, preview: 0.6f);

        AddModel(screen.Panel("Stage").At(TextAlign.BottomRight, 840f, 90f, 460f, 260f));

        var hints = screen.Row("Hints", 46f).At(TextAlign.BottomLeft, 120f, 84f, 1400f, 56f);
        hints.Label("<sprite name=money> 1,250", 44f, color: ThemeColors.Cash);
        hints.Hint("ENTER", "Select");
        hints.Hint("ESC", "Back");
        hints.Hint("R", "Turn the truck");
    }

    /// <summary>A model among the graphics, in front of one and behind another.</summary>
    private static void AddModel(RectPlacement parent)
    {
        // The order of these children matters: the heading comes first to lie behind the box, and
        // the label at the end comes last to lie in front of it.
        parent.Heading("3D", 220f, TextAlign.Center, ThemeColors.Accent.WithAlpha(0.5f));
        var window = parent.Piece("Models").SceneObject.AddComponent<UiModels>();
        var box = new SceneObject("Box") { Layer = LayerTable.UI };
        // Without keeping its world placement the box sits relative to the window, so the scale of
        // 130 set next counts in the window's units.
        box.Placement.SetParent(window.Rect, keepWorldPlacement: false);
        (box.Placement.LocalScale, box.Placement.LocalRotation) = (new Vector3(130f), Rotations.Euler(-20f, 35f, 0f));
        box.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
        box.AddComponent<MeshRenderer>().SharedMaterial = new Material("Standard") { Color = Color.Hex(0x1BA7A0) };
        parent.Label("MODEL", 34f, TextAlign.BottomRight);
    }

    private static void AskSomething() =>
        Theme.Popup("LEAVE THE GARAGE?", "The Mulekick still has a <color=#FF6A13>bent axle</color>. It will pull to the left.",
            ("DRIVE ANYWAY", null), ("REPAIR", null));
}
