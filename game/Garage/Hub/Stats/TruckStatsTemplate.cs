/*
 * Builds the truck card at the top right: a head with logo, name and photo button, and below it
 * three stat rows. Each row comes from Stat, which makes a title, a segment bar and a value, and
 * joins the last two in a StatBarUI. The state animator added at the end answers to the Visible
 * flag that TruckStatsPopup.ShowStats sets.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

internal sealed class TruckStatsTemplate()
    : ScreenTemplate<TruckStatsPopupUI>(TruckStatsPopup.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Overlay;

    public override IMenu Sample()
    {
        var card = new TruckStatsPopup(Nobody<TruckStatsPopup.IListener>());
        card.SetTruckStats(power: 640f, maxPower: 1500f, traction: 6f, maxTraction: 10f, wear: 0.18f);
        card.SetTruckName("Mulekick");
        card.ShowLogo(false);
        // Needed even for a sample, since the card starts out hidden.
        card.ShowStats(true);
        return card;
    }

    protected override void Build(RectPlacement screen, TruckStatsPopupUI ui)
    {
        // Belongs to the screen and not to the card, so it isn't held to the card's size. It stays
        // transparent until TruckStatsPopup.Flash raises its alpha.
        ui.Flash = screen.Shape("Flash", Color.White.WithAlpha(0f));
        var card = screen
            .Piece(ThemeMotions.Sheet)
            .Box("Card", 6f, leans: true)
            .At(TextAlign.TopRight, Theme.Margin, 212f, 700f, 0f)
            .Fitted();
        var head = card.Row("Head", 20f).Aligned(TextAlign.Left).Sized(0f, 84f);
        ui.LogoGroup = head.Piece("Logo");
        ui.Logo = ui.LogoGroup.Image("Logo");
        ui.TruckNameText = head.Heading("", 68f).Sized(1f, 84f, grows: true);
        ui.TruckNameText.Plain = true; // the player has typed it
        ui.TruckNameText.Wraps = true;
        ui.TruckNameText.MinSize = 28f;
        ui.TruckNameText.Overflow = TextOverflow.Ellipsis; // it may be long
        // Has to wait until both the logo group and the name text are assigned, because ShowName
        // uses both and resizes the head row too.
        ui.ShowName(true);
        ui.ScreenshotButton = head.IconButton(Icon.Camera, 64f)
            .PassedBy()
            .PressedBy(ActionableType.RightStickButton, Key.F10);

        (ui.PowerText, ui.Power) = Stat(card, "Power");
        (ui.TractionText, ui.Traction) = Stat(card, "Traction");
        (ui.WearText, ui.Wear) = Stat(card, "Wear");
        ui.Wear.ProgressBar.GetComponent<SegmentBar>()!.FullColor = ThemeColors.Bad; // the only one that is better empty
        screen.SceneObject.AddComponent<StateAnimator>().Plan = ThemeMotions.Visible(
            new Vector2(120f, 0f),
            atFirst: false
        );
    }

    private static (UiText Title, StatBarUI Bar) Stat(RectPlacement card, string name)
    {
        var row = card.Row(name, 16f).Sized(0f, 36f).Aligned(TextAlign.Left);
        UiText title = row.Label(name, 32f).Sized(150f, 0f);
        (title.Capitals, title.Wraps) = (true, false);
        // Only the bar grows. Title and value have fixed widths of 150 and 124, so the bars of all
        // three rows begin and end at the same places.
        SegmentBar blocks = row.Piece("Bar").Sized(0f, 22f, grows: true).SceneObject.AddComponent<SegmentBar>();
        blocks.Slant = Theme.Slant;
        blocks.IsTarget = false;
        var bar = row.SceneObject.AddComponent<StatBarUI>();
        // Sits on the same object as the SegmentBar, which is how Build can get from ProgressBar
        // to the bar and change its colour.
        bar.ProgressBar = blocks.SceneObject.AddComponent<SegmentProgress>();
        bar.Text = row.Label("", 34f, TextAlign.Right).Sized(124f, 0f);
        bar.Text.Wraps = false;
        return (title, bar);
    }
}
