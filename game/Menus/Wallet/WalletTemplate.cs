/*
 * Builds the wallet's panel at the top right and the animations that Wallet controls. Build hands
 * the holder, coin and amount to the WalletUI, and Wallet then writes the sum and picks the icon.
 * Motions makes two layers, one to slide the wallet and one to pulse the coin, so that a count can
 * go on while the wallet moves. The parameter names are Wallet's constants, which keeps both sides
 * in step.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class WalletTemplate() : ScreenTemplate<WalletUI>(Wallet.AssetPath, ScreenKind.Hud)
{
    public const float Width = 440f,
        Height = 100f,
        Top = 88f;

    private static readonly Vector2 above = new(0f, 80f);

    protected override int Order => ScreenOrder.Overlay;

    public override IMenu Sample() => new Wallet(248_500, new NoAudio(), visibleByDefault: true);

    protected override void Build(RectPlacement screen, WalletUI ui)
    {
        ui.WalletHolder = screen.Piece(ThemeMotions.Sheet);
        var panel = ui.WalletHolder.Panel("Cash", leans: true).At(TextAlign.TopRight, Theme.Margin, Top, Width, Height);
        ui.WalletIcons = ThemeIcons.Wallets;
        ui.WalletImage = panel.Image("Coin", ui.WalletIcons[0]).At(TextAlign.Left, 34f, 0f, 58f, 58f);
        // The coin ends at 34 + 58 = 92, so a left edge of 106 keeps the amount 14 units clear of
        // it.
        ui.CashAmount = panel.Heading("", 80f, TextAlign.Right, ThemeColors.Cash).Fill(left: 106f, right: 36f);
        screen.SceneObject.AddComponent<StateAnimator>().Plan = Motions();
    }

    private static StatePlan Motions()
    {
        // This path follows the names of the pieces in Build. Rename one there and the pulse loses
        // its coin.
        const string coin = ThemeMotions.Sheet + "/Cash/Coin";
        var coming = new MotionLayer(
            new MotionState("Rest"),
            new MotionState("Enter", ThemeMotions.SlideIn(above)),
            new MotionState("Exit", ThemeMotions.SlideOut(above))
        )
        {
            // No source state is named, because a show may interrupt a hide and the other way
            // round.
            Transitions =
            [
                new(null, "Enter", Conditions: new MotionCondition(Wallet.EnterTrigger)),
                new(null, "Exit", Conditions: new MotionCondition(Wallet.ExitTrigger)),
            ],
        };
        var counting = new MotionLayer(
            new MotionState("Still", ThemeMotions.Punch(coin, 0.01f, 1f)),
            new MotionState("Counting", ThemeMotions.Punch(coin, 0.2f, 1.25f, loops: true))
        )
        {
            Transitions =
            [
                new("Still", "Counting", Conditions: new MotionCondition(Wallet.CASH_CHANGING_VARIABLE)),
                new(
                    "Counting",
                    "Still",
                    Conditions: new MotionCondition(Wallet.CASH_CHANGING_VARIABLE, ConditionKind.False)
                ),
            ],
        };
        // Counting is a bool because it must hold until the count ends, while the triggers each
        // mark one moment.
        MotionParameter[] parameters =
        [
            new(Wallet.EnterTrigger, ParameterKind.Trigger),
            new(Wallet.ExitTrigger, ParameterKind.Trigger),
            new(Wallet.CASH_CHANGING_VARIABLE, ParameterKind.Bool),
        ];
        return new StatePlan("Wallet", parameters, coming, counting);
    }
}
