/*
 * Connects a PickACrate, which decides what the boxes hold and when the prize is won, to the menu
 * that shows them. OpenBox asks the crate for a box, and on the winning one the crate's event runs
 * OnReceivePrize within that call, which applies and saves the prize and tells the menu.
 * VisualCollapseComplete then turns on the buttons that fit the prize. NextCrate, Back and
 * ContextAction end the phase with data whose type says what the player chose. The reward field
 * links these steps: it is null until the win and must be set before the later ones read it.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Lets the player open one crate. It is used up when its prize is won, and the player can't leave before. If the game
/// ends before that, the crate stays as it is, with the open boxes open.
/// </summary>
public class MysteryBoxes : GaragePhase, MysteryBoxMenu.IListener, MysteryboxTutorialPopup.IListener
{
    protected readonly MysteryBoxMenu mysteryBoxMenu;
    private readonly IListener listener;
    private readonly PickACrate mysteryBox;
    private readonly CrateInfo crateType;
    private readonly PopupDialog tutorialPopup;
    private readonly bool canApplyDecals;
    private IReward? reward;

    public MysteryBoxes(
        PickACrate mysteryBox,
        CrateInfo crateType,
        bool canApplyDecals,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        this.mysteryBox = mysteryBox;
        this.crateType = crateType;
        this.listener = listener;
        this.canApplyDecals = canApplyDecals;
        // The crate raises this only once, so the handler must be in place before a box can be
        // opened, or the prize would be lost.
        mysteryBox.MysteryBoxRewardObtained += OnReceivePrize;
        database.SaveProfile(); // with what is in the boxes, or the player could leave the game to get others
        mysteryBoxMenu = new MysteryBoxMenu(mysteryBox, this);
        // Fills in the boxes of a crate that was begun earlier. Opening an open box again changes
        // nothing and raises no event, so no prize is given here.
        for (int index = 0; index < mysteryBox.BoxCount; index++)
            if (mysteryBox.IsOpened(index))
                Show(index, mysteryBox.OpenBox(index));
        tutorialPopup = new MysteryboxTutorialPopup(this);
        if (profile.StartedTutorial)
            mysteryBoxMenu.SetActive(true);
        else
            tutorialPopup.Show();
    }

    public interface IListener
    {
        void OnRewardAquired(IReward reward);
    }

    /// <summary>
    /// The truck that gets the part, if the player has selected another since they began the crate.
    /// </summary>
    private Truck? OtherTruck =>
        reward is PartReward { truck: var truck } && truck != profile.Trucks.Selected ? truck : null;

    public override void OnShow() => mysteryBoxMenu.SetActive(true);

    public override void OnHide()
    {
        mysteryBoxMenu.SetActive(false);
        tutorialPopup.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        mysteryBoxMenu.Destroy();
        tutorialPopup.Destroy();
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (!QUI.Button("Open All"))
            return;
        // The loop goes on after the win: the remaining boxes then only show what they hold, with
        // no second prize and no further saves.
        for (int index = 0; index < mysteryBox.BoxCount; index++)
            OpenBox(index);
    }

    public virtual void OpenBox(int index)
    {
        // On the winning box, OnReceivePrize has already run by the time Show fills in the box. It
        // has saved the profile too, so only a box without a win is saved below.
        Show(index, mysteryBox.OpenBox(index));
        if (!mysteryBox.IsWon)
            database.SaveProfile();
    }

    public virtual void VisualCollapseComplete()
    {
        Settings.Audio.PlayOneShot(reward is PartReward ? GameAudio.Clips.Win : GameAudio.Clips.StandardWin);
        // A part can be used at once only if its truck is the selected one, a decal only if the
        // phase was told so, and cash never. The won crate is already gone from the profile, so
        // with one crate at the start hasMore is false. Continue is for when neither other choice
        // is left.
        bool canUse = reward is PartReward ? OtherTruck is null : reward is DecalReward && canApplyDecals,
            hasMore = profile.Crates[crateType] > 0;
        mysteryBoxMenu.EnableBackButton(true);
        mysteryBoxMenu.EnableActionButton(canUse);
        mysteryBoxMenu.EnableNextCrateButton(hasMore);
        mysteryBoxMenu.EnableContinueButton(!canUse && !hasMore);
        OnCollapseComplete();
    }

    public virtual void OnContinue(PopupDialog sender)
    {
        mysteryBoxMenu.SetActive(true);
        sender.Hide();
    }

    void MysteryBoxMenu.IListener.NextCrate() => End(new NextCrate());

    Task MysteryBoxMenu.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    /// <summary>
    /// Cash matches neither case, so nothing happens for it.
    /// </summary>
    void MysteryBoxMenu.IListener.ContextAction()
    {
        if (reward is DecalReward decal)
            End(new DecalContextAction(decal));
        else if (reward is PartReward prize)
            End(new PartContextAction(prize.part));
    }

    protected virtual void OnCollapseComplete() { }

    protected virtual void OnReceivePrize(IReward reward)
    {
        mysteryBoxMenu.DisableAllBoxes();
        // The parameter hides the field. OtherTruck reads the field, so it must be set before the
        // texts are chosen below.
        this.reward = reward;
        reward.ApplyReward(profile);
        profile.Remove(crateType, 1);

        int[] winners = mysteryBox.GetWinningIndexes();
        if (reward is CashReward cash)
            mysteryBoxMenu.WinPrize(cash, winners);
        else
        {
            // The category of the part picks the text, and a prize that is neither cash nor a part
            // uses the one for decals.
            string kind = reward is PartReward prize ? prize.part.Info.GetCategory().Key : "decals";
            mysteryBoxMenu.WinPrize(
                $"part_type_{kind}_prize_descriptor",
                "mysterybox_won_prize",
                OtherTruck is { } truck
                    ? new LanguageKey("mysterybox_check_other_truck", truck.TruckName)
                    : "mysterybox_check_upgrades",
                winners
            );
        }

        // First the truck, which is saved with the profile: no save may hold the used-up crate without its prize.
        if (reward is PartReward { truck: var owner })
            database.SaveTruck(owner);
        // The prize has been applied by now, so the cash reported here includes a cash prize.
        Analytics.RaiseMysterBox(reward, crateType.Key, profile.Cash);
        listener.OnRewardAquired(reward);
        // Counted before the check below, which would otherwise miss this crate, and before the
        // save that writes the count.
        profile.Statistics.AddOpenedCrate();
        Achievements.CheckShipmentExpert(profile.Statistics.CratesOpened);
        Achievements.CheckBelongings(profile);
        database.SaveStatistics(); // also saves the profile
    }

    private void Show(int index, TieredReward found)
    {
        if (found is CashReward cash)
            mysteryBoxMenu.SetBoxCash(index, cash);
        else if (found is DecalReward decal)
            mysteryBoxMenu.SetBoxDecal(index, decal);
        else if (found is PartReward prize)
            mysteryBoxMenu.SetBoxPart(index, prize.part, ModelOf(prize));
        // Set for each kind of reward, as the tier doesn't depend on the kind.
        mysteryBoxMenu.SetBoxRarity(index, found.Tier);
    }

    /// <summary>
    /// The name is resolved for the truck that gets the part, not the selected one. A missing model
    /// throws rather than leave the box empty.
    /// </summary>
    private static SceneObject ModelOf(PartReward prize)
    {
        string name = new UIPartNameResolver(prize.truck).ResolveName(prize.part, lod: 0);
        var template = Assets.LoadAsset<Template>(GameAssetBundles.AllParts, name)
            ?? throw new InvalidOperationException($"There is no model \"{name}\".");
        return template.MakeForDisplay();
    }

    public sealed class Back : PhaseData;

    public sealed class NextCrate : PhaseData;

    /// <summary>The player wants to use the prize at once.</summary>
    public abstract class ContextAction : PhaseData;

    public sealed class DecalContextAction(DecalData decal) : ContextAction
    {
        public DecalData Decal => decal;
    }

    public sealed class PartContextAction(PartData part) : ContextAction
    {
        public PartData Part => part;
    }
}
