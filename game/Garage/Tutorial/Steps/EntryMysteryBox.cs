/*
 * Adds a top bar to the hub and leaves only its crate button open. The constructor locks the bar,
 * opens that button and asks for a press, which arrives in OpenMysteryBox and ends the step. The
 * bar belongs to this class, so it is shown, hidden and destroyed here, beside the menu that Entry
 * owns.
 */
using System;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>Sends the player to the crates, by a top bar of its own.</summary>
public class EntryMysteryBox : Entry, TopBarIconMenu.IListener
{
    private readonly TopBarIconMenu topBar;

    public EntryMysteryBox(IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        topBar = new TopBarIconMenu(crateCount: 1, this);
        topBar.ShowMoreCash(false);
        topBar.EnableButtons(false);
        // Must follow EnableButtons(false), which would shut this button again.
        topBar.EnableMysteryBox(true);
        topBar.SetActive(true);
        guide.Ask("tutorial_mystery_box", BottomLeft, Mini, () => guide.Ping(topBar.PingMysteryBox()));
        guide.NextDialog();
    }

    public void OpenMysteryBox() => End();

    public void OpenOptions() => throw new NotSupportedException();

    public void OpenLeaderboards() => throw new NotSupportedException();

    public void OpenAchievements() => throw new NotSupportedException();

    public void OpenMoreCash() => throw new NotSupportedException();

    public override void OnShow()
    {
        base.OnShow();
        topBar.SetActive(true);
    }

    public override void OnHide()
    {
        base.OnHide();
        topBar.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        topBar.Destroy();
    }
}
