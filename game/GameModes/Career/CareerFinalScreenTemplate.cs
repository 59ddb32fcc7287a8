/*
 * Builds the parts that CareerFinalScreen adds to the shared final screen: the prize, the holder
 * of the stage card and the row with the earlier award. Sample makes a filled screen and starts
 * its animation.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CareerFinalScreenTemplate()
    : FinalScreenTemplate<CareerFinalScreenUI>(CareerFinalScreen.AssetPath)
{
    private const float CardWidth = 1160f;

    public override IMenu Sample()
    {
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        // A win after a third place with the next stage newly unlocked brings out both the old
        // award and the opening card. It needs at least two careers.
        var screen = new CareerFinalScreen(0, 2, true, careers[0], careers[1], Nobody<CareerFinalScreen.IListener>());
        screen.PlayTrophyAnimation();
        return screen;
    }

    protected override void Complete(RectPlacement stage, RectPlacement side, CareerFinalScreenUI ui)
    {
        ui.rewardText = stage.Price(110f, TextAlign.Center);
        ui.rewardText.Placement.Parent!.SceneObject.Rect!.Along(TextAlign.Bottom, 130f, -130f);

        side.AnchoredPosition += new Vector2(90f, 0f); // the card takes all the room beside the trophy

        // The holder shrinks the card, whose own scale belongs to its button.
        ui.careerStageHolder = side.Piece("Next stage")
            .Sized(0f, 340f)
            .Piece("Holder")
            .At(TextAlign.Center, 0f, 0f, 0f, 0f)
            .Centred();
        // The wanted width over the card's own: a card 2320 wide would be scaled by 0.5.
        ui.careerStageHolder.LocalScale = new Vector3(CardWidth / DualEventTypeSelect.CardWidth);

        // The screen shows and hides this row as the parent of the old award, so the caption comes
        // and goes with it.
        RectPlacement before = side.Row("Best before", 24f).Aligned(TextAlign.Center).Sized(0f, 220f);
        before.Quiet(44f).OneLine().Says("career_previous_best");
        ui.oldTrophyImage = before.Image("Award").Sized(220f, 220f);
        ui.oldTrophyImage.Rect.Centred();
    }
}
