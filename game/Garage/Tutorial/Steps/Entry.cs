/*
 * Serves as the base for tutorial steps that take place in the hub. Its constructor makes the main
 * menu with this object as listener, shuts its buttons and shows it. A derived constructor can
 * then open the one button it needs, and its class overrides the matching method to call End.
 */
using System;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>The hub with nothing to press. Each step opens the one thing that it is about.</summary>
public abstract class Entry : GaragePhase, MainMenu.IListener, SkipTutorialMenu.IListener
{
    protected readonly MainMenu mainMenu;
    private protected readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    protected Entry(IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        mainMenu = new MainMenu(this, showUpgrade: profile.Trucks.Selected is not null);
        mainMenu.EnableUpgrades(false);
        mainMenu.EnableCareer(false);
        mainMenu.EnableSingleEvent(false);
        mainMenu.EnableGallery(false);
        mainMenu.SetActive(true);
    }

    /// <summary>
    /// The button methods throw, because their buttons are shut. A step that opens a button must
    /// override its method, as EntryRace does with SingleEvent.
    /// </summary>
    public virtual void Upgrades() => throw new NotSupportedException();

    public virtual void Career() => throw new NotSupportedException();

    public virtual void SingleEvent() => throw new NotSupportedException();

    public virtual void BuyTruck() => throw new NotSupportedException();

    public virtual void Gallery() => throw new NotSupportedException();

    public Task Back() => guide.Back();

    public void OnSkipTutorial() => End(new SkippedTutorial());

    public override void OnShow() { }

    public override void OnHide() { }

    public override void OnDestroy()
    {
        base.OnDestroy();
        mainMenu.Destroy();
    }
}
