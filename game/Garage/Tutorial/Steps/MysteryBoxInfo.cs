/*
 * Runs the list of crates with just the air freight crate to open. The constructor shuts the way
 * back, selects that crate and applies OnCrateSelected to it. From then on each selection updates
 * the pointer and the open button, and opening ends the step.
 */
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>
/// The list of crates. The tutorial's own crate is counted among those of air freight, and opened as one of them.
/// </summary>
public class MysteryBoxInfo : Phases.MysteryBoxInfo, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public MysteryBoxInfo(
        OfflineTimedEvent timedEvent,
        IPhaseData data,
        IAPPhase.IListener iapListener,
        MysteryBoxes.IListener boxListener,
        IListener listener,
        IPhaseOwner owner,
        IPhaseOwner gamemodeOwner
    )
        : base(timedEvent, canApplyDecals: true, data, iapListener, boxListener, listener, owner, gamemodeOwner)
    {
        shouldShowAds = false;
        mysteryBoxDetails.EnableBackButton(false);
        mysteryBoxDetails.SelectAirFreight();
        mysteryBoxDetails.PingTutorialCrate();
        // Called by hand so that the step's locks hold for the crate selected at the start,
        // without waiting for the player's first choice.
        OnCrateSelected(currentCrateType);
    }

    public override void OnCrateSelected(CrateInfo crateType)
    {
        base.OnCrateSelected(crateType);
        // The base call can leave the menu destroyed, and then nothing below may touch it.
        if (mysteryBoxDetails.IsDestroyed)
            return;
        bool isTheOne = crateType.Key == MysteryBoxDetailsMenu.AirFreightKey;
        guide.Ping(isTheOne ? [mysteryBoxDetails.PingOpen()] : []);
        if (isTheOne)
            mysteryBoxDetails.ShowAdsPanel(false);
        mysteryBoxDetails.ForceOpen(isTheOne);
        mysteryBoxDetails.EnableExtraCratesButton(false);
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    /// <summary>
    /// With 2 air freight crates and 1 tutorial crate, air freight counts 3 and the tutorial's own
    /// crate 0, so it isn't counted twice.
    /// </summary>
    protected override int CountOwned(CrateInfo crate) =>
        crate.Key switch
        {
            MysteryBoxDetailsMenu.AirFreightKey => base.CountOwned(crate)
                + profile.Crates[Info.ByKey<CrateInfo>(Profile.TutorialCrate)],
            Profile.TutorialCrate => 0,
            _ => base.CountOwned(crate),
        };

    /// <summary>The next step opens the tutorial's crate.</summary>
    protected override void OnOpen() => End();
}
