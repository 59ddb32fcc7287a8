/*
 * Shows the boxes of one PickACrate game and plays their reveal and the final prize sequence. It
 * decides nothing about rewards: a click goes to the listener's OpenBox, and the caller answers
 * with one of the SetBox methods for the content and SetBoxRarity for the tier. WinPrize fills in
 * the prize texts and starts Collapse, which clears the board, enlarges one winning box and at the
 * end calls VisualCollapseComplete. The four buttons start hidden, and the caller enables those
 * that fit the moment.
 */
using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The boxes of one crate. Once the prize is found, the other boxes fall away and its three come together in the
/// middle.
/// </summary>
public sealed class MysteryBoxMenu : GameMenu<MysteryBoxMenuUI>
{
    public const string AssetPath = "UI/MysteryBoxMenu";

    private const float PauseSeconds = 0.8f,
        GatherSeconds = 0.55f,
        RiseSeconds = 0.4f,
        PrizeScale = 1.7f;

    /// <summary>
    /// Matches the place of the sunburst in MysteryBoxMenuTemplate: board and stage share one
    /// position, and both offsets are (0, 130). Move one and the prize no longer sits on its rays.
    /// </summary>
    private static readonly Vector2 prizePlace = new(0f, 130f);

    private readonly PickACrate game;
    private readonly IListener listener;
    private readonly MysteryBoxRewardItem[] boxes;

    public MysteryBoxMenu(PickACrate game, IListener listener)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        this.game = game;
        this.listener = listener;
        // The array index is the box's number in the game, and later calls rely on that. AddBox
        // needs the full count to centre the grid.
        boxes =
        [
            .. Enumerable
                .Range(0, game.BoxCount)
                .Select(index => MysteryBoxMenuTemplate.AddBox(UI.board, index, game.BoxCount)),
        ];
        foreach (var (index, box) in boxes.Index())
        {
            // When a game is resumed, boxes opened earlier appear without their boards from the
            // start. Their contents still have to come through the SetBox methods.
            if (game.IsOpened(index))
                box.Open();
            box.button.Clicked += () =>
            {
                // An opened box stays clickable, so the click is dropped here to keep the listener
                // from opening the same box twice.
                if (!box.IsOpen)
                    listener.OpenBox(index);
            };
        }
        Set(UI.title, "mysterybox_pick");
        Set(UI.note, "mysterybox_find_three");
        UI.backButton.onClickAsync += listener.Back;
        UI.nextCrateButton.Clicked += listener.NextCrate;
        UI.actionButton.Clicked += listener.ContextAction;
        UI.continueButton.onClickAsync += listener.Back;
        EnableBackButton(false);
        EnableNextCrateButton(false);
        EnableActionButton(false);
        EnableContinueButton(false);
    }

    public interface IListener
    {
        void NextCrate();
        Task Back();
        void ContextAction();
        void OpenBox(int index);
        void VisualCollapseComplete();
    }

    public void EnableBackButton(bool enabled) => UI.backButton.SceneObject.SetActive(enabled);

    public void EnableNextCrateButton(bool enabled) => UI.nextCrateButton.SceneObject.SetActive(enabled);

    public void EnableActionButton(bool enabled) => UI.actionButton.SceneObject.SetActive(enabled);

    public void EnableContinueButton(bool enabled) => UI.continueButton.SceneObject.SetActive(enabled);

    public void HighlightActionButton() => UI.actionButton.Select();

    public SceneObject PingActionButton() =>
        TutorialExtensions.CreateBoxPingAtLocation(UI.actionButton.Rect, 1f, 1.08f, 7f);

    public void SetBoxCash(int index, CashReward reward)
    {
        // The amount is passed as ready text with a null key, because it is a number and not an
        // entry in the language table.
        MysteryBoxRewardItem box = Reveal(index, new LanguageKey(null, Language.LocalizeNumber(reward.Value)));
        box.caption.Color = ThemeColors.Cash;
        ShowPicture(box, SpriteTable.Find("money"));
    }

    public void SetBoxDecal(int index, DecalData decal) =>
        ShowPicture(
            Reveal(index, new LanguageKey(null, decal.Info.Name.Replace('_', ' '))),
            IconOf(decal) ?? ThemeIcons.Of(Icon.Decal)
        );

    /// <param name="model">The model of the part, which is destroyed with the screen.</param>
    public void SetBoxPart(int index, PartData part, SceneObject model)
    {
        MysteryBoxRewardItem box = Reveal(index, part.Info.NameKey());
        // The template hides the parent of the model panel, so activating the panel alone would
        // show nothing.
        box.model.Placement.Parent!.SceneObject.SetActive(true);
        model.SetAllChildrenToLayer("UI", LayerTable.Shadow);
        box.model.ItemRotation = part.Info.StoreRotation;
        box.model.InnerPadding = 0.72f * part.Info.StoreScale;
        box.model.DisplayItem = model;
    }

    public void SetBoxRarity(int index, Tier tier)
    {
        // The tier comes first because SetFinds colours the marks with the box's own Tier.
        boxes[index].SetTier(tier);
        // All boxes of the group get the same count, so earlier ones catch up: if boxes 1 and 4
        // are alike, both now show two finds.
        int[] alike = game.GetOpenedLike(index);
        foreach (int other in alike)
            boxes[other].SetFinds(alike.Length);
    }

    public void DisableAllBoxes()
    {
        foreach (MysteryBoxRewardItem box in boxes)
            box.button.Interactable = false;
    }

    public void WinPrize(int prizeMoney, int[] winningIndexes) =>
        WinPrize(new LanguageKey("game_money_highlighted", prizeMoney), "mysterybox_won_prize", "", winningIndexes);

    public void WinPrize(LanguageKey prizeNameKey, LanguageKey topKey, LanguageKey bottomKey, int[] winningIndexes)
    {
        // The texts can be set at once, since their group stays at alpha 0 until Collapse fades it
        // in. The title waits for the routine, because it is already visible.
        Set(UI.prizeName, prizeNameKey);
        Set(UI.bottomText, bottomKey);
        UI.StartRoutine(Collapse(topKey, winningIndexes));
    }

    /// <summary>
    /// Sets the caption in every case, but plays the burst and its sound only for a box that is
    /// still closed. Burst then marks it open, so a repeated call just updates the content.
    /// </summary>
    private MysteryBoxRewardItem Reveal(int index, LanguageKey caption)
    {
        MysteryBoxRewardItem box = boxes[index];
        Set(box.caption, caption);
        if (box.IsOpen)
            return box; // since before the game was last left
        box.Placement.SiblingIndex = boxes.Length - 1; // its boards fly over the other boxes
        box.Burst();
        ThemeSounds.Play(GameAudio.Clips.PickACrateExplosion);
        return box;
    }

    // The player can't leave before the boxes are open, so one opens even without its picture.
    private static Sprite? IconOf(DecalData decal)
    {
        try
        {
            return Assets.LoadAsset<Sprite>(GameAssetBundles.Decals, decal.Info.IconPrefab);
        }
        catch (System.IO.FileNotFoundException error)
        {
            EngineLog.Warning(error.Message);
            return null;
        }
    }

    private static void ShowPicture(MysteryBoxRewardItem box, Sprite? sprite)
    {
        box.picture.Sprite = sprite;
        box.picture.SceneObject.SetActive(true);
    }

    /// <summary>
    /// Needs at least one winner, because the first one becomes the box that stays on screen. The
    /// steps run strictly in turn: pause, gather, swap to the single prize, rise, report.
    /// </summary>
    private IEnumerator Collapse(LanguageKey title, int[] winners)
    {
        yield return Wait.RealSeconds(PauseSeconds);
        // The start positions are copied because the loop below overwrites the live ones, and each
        // step must be measured from the same start.
        Vector2[] starts = [.. boxes.Select(box => box.button.Rect.AnchoredPosition)];
        UiGroup[] fades = [.. boxes.Select(box => box.SceneObject.GetOrAddComponent<UiGroup>())];
        yield return Play(GatherSeconds, share =>
        {
            for (int i = 0; i < boxes.Length; i++)
            {
                bool wins = winners.Contains(i);
                Vector2 end = wins ? prizePlace : starts[i] - Vector2.UnitY * 500f;
                // BackIn dips below zero at first and Lerp does not clamp, so the boxes draw back
                // a little before they move. Losers end 500 units lower and fade out on the way.
                boxes[i].button.Rect.AnchoredPosition = Vector2.Lerp(starts[i], end, Ease.BackIn.Apply(share));
                if (!wins)
                    fades[i].Alpha = 1f - share;
            }
        });

        MysteryBoxRewardItem prize = boxes[winners[0]];
        // The winners now lie on the same spot, so hiding all but the first removes the others
        // without a visible jump.
        foreach (MysteryBoxRewardItem box in boxes)
            box.SceneObject.SetActive(box == prize);
        Set(UI.title, title);
        Set(UI.note, "");
        Set(UI.tier, prize.Tier.NameKey());
        UI.tier.Color = prize.Tier.ToColor();
        UI.sunburst.Shine(prize.Tier, 1700f);
        yield return Play(RiseSeconds, share =>
        {
            // Grows the contents from 1 to PrizeScale; an eased value of 0.5 gives 1.35. BackOut
            // overshoots, so the size briefly passes 1.7 before it settles.
            prize.contents.LocalScale = new Vector3(1f + (PrizeScale - 1f) * Ease.BackOut.Apply(share));
            UI.sunburst.Placement.LocalScale = new Vector3(Ease.CubicOut.Apply(share));
            UI.prizeTexts.Alpha = share;
        });
        // Comes last, so that whatever the listener does next starts with the prize fully shown.
        listener.VisualCollapseComplete();
    }

    private static IEnumerator Play(float seconds, Action<float> show) =>
        UITransitions.Run(seconds, show, inRealTime: true);
}
