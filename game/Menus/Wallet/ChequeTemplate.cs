/*
 * Builds the screen for a Cheque and the animation that carries it past. Build fills the ChequeUI
 * with its pieces and leaves the amount empty, because the Cheque constructor writes it. The one
 * flight state has no trigger: Cheque plays it by name when it becomes active.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ChequeTemplate() : ScreenTemplate<ChequeUI>(Cheque.AssetPath, ScreenKind.Hud)
{
    private const float Seconds = 2.9f;

    private static readonly Color paper = Color.Hex(0xEFE8D2),
        ink = Color.Hex(0x23402F);

    protected override int Order => ScreenOrder.Popup;

    public override IMenu Sample() => new Cheque(20_000);

    protected override void Build(RectPlacement screen, ChequeUI ui)
    {
        ui.host = screen.Piece("Host");
        ui.cheque = ui.host.Piece("Cheque").At(TextAlign.Center, 0f, 0f, 1500f, 660f);
        ui.cheque.Rotate(0f, 0f, 3f);
        ui.cheque.Shape("Shadow", Color.Black.WithAlpha(0.5f)).Softness = 80f;
        ui.cheque.Shape("Paper", Color.Hex(0xD6DDBE)).TopColor = paper;
        ui.cheque.Shape("Border", ink.WithAlpha(0.6f)).Fill(22f, 22f, 22f, 22f).Border = 5f;
        ui.cheque.Icon(Icon.Truck, 420f, ink.WithAlpha(0.07f));

        ui.cheque.Heading("", 84f, color: ink).Says("cheque_bank").At(TextAlign.TopLeft, 80f, 56f, 1100f, 110f);
        ui.cheque.Label("", 46f, color: ink).Says("cheque_payee").At(TextAlign.TopLeft, 80f, 260f, 720f, 130f);
        ui.cheque.Shape("Line", ink).At(TextAlign.TopLeft, 80f, 396f, 720f, 3f);
        var amount = ui
            .cheque.Shape("Amount", Color.White.WithAlpha(0.6f))
            .Rect.At(TextAlign.TopRight, 80f, 230f, 540f, 170f);
        ui.chequeValue = amount.Heading("", 140f, TextAlign.Center, ink);
        ui.cheque.Label("", 44f, color: ink).Says("cheque_note").At(TextAlign.BottomLeft, 80f, 64f, 1340f, 120f);

        // The cheque starts 1300 units off, overshoots the middle by 30 and rests from 0.55 s
        // until half a second before the end, at 2.4 s. By 2.9 s it has left on the opposite side.
        KeyCurve height = ThemeMotions.Curve(
            (0f, -1300f),
            (0.4f, 30f),
            (0.55f, 0f),
            (Seconds - 0.5f, 0f),
            (Seconds, 1300f)
        );
        // Moves the host and not the cheque inside it, which so keeps its own place and tilt. The
        // track names the host as it was named above.
        var flight = new MotionClip("Flight", Seconds)
        {
            Tracks = [new("Host", MotionMember.AnchoredPosition, ThemeMotions.Curve((0f, 0f)), height)],
        };
        screen.SceneObject.AddComponent<StateAnimator>().Plan = new StatePlan(
            "Cheque",
            [],
            new MotionLayer(new MotionState(Cheque.FlightState, flight))
        );
    }
}
