/*
 * Builds the challenge card from the shared face and lock at a height of 360, with a fixed
 * description and the progress strip hidden.
 */
using EngineLayer;

namespace FOZ;

internal sealed class ChallengeTemplate() : EventCardTemplate<EventMenuItemUI>(ChallengeMenuItem.AssetPath)
{
    protected override void Build(RectPlacement screen, EventMenuItemUI ui) =>
        AddLock(AddCard(screen, ui, height: 360f), ui);

    protected override void Fill(EventMenuItemUI ui)
    {
        ui.description.Says("trick_backflip");
        ui.progressArea.Hidden();
    }
}
