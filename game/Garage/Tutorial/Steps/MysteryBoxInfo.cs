using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>The list of crates, with one to open whether or not the player has any.</summary>
public class MysteryBoxInfo : Phases.MysteryBoxInfo, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public MysteryBoxInfo(OfflineTimedEvent timedEvent, IPhaseData data, IAPPhase.IListener iapListener, MysteryBoxes.IListener boxListener,
        IListener listener, IPhaseOwner owner, IPhaseOwner gamemodeOwner)
        : base(timedEvent, canApplyDecals: true, data, iapListener, boxListener, listener, owner, gamemodeOwner)
    {
        shouldShowAds = false;
        mysteryBoxDetails.EnableBackButton(false);
        mysteryBoxDetails.SelectAirFreight();
        mysteryBoxDetails.PingTutorialCrate();
        OnCrateSelected(currentCrateType);
    }

    public override void OnCrateSelected(CrateInfo crateType)
    {
        base.OnCrateSelected(crateType);
        if (mysteryBoxDetails.IsDestroyed) return;
        bool isTheOne = crateType.Key == MysteryBoxDetailsMenu.AirFreightKey;
        guide.Ping(isTheOne ? [mysteryBoxDetails.PingOpen()] : []);
        if (isTheOne) mysteryBoxDetails.ShowAdsPanel(false);
        mysteryBoxDetails.ForceOpen(isTheOne);
        mysteryBoxDetails.EnableExtraCratesButton(false);
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    protected override int CountOwned(CrateInfo crate) => base.CountOwned(crate) + (crate.Key == MysteryBoxDetailsMenu.AirFreightKey ? 1 : 0);

    /// <summary>The next step opens the tutorial's own crate in its place.</summary>
    protected override void OnOpen() => End();
}
