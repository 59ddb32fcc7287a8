/*
 * Puts what its owner passes in onto the screen of the level browser: prize, scores, tally, belts,
 * sponsor and lock state. It keeps no level of its own, so the owner has to call the setters again
 * after each move, with ClearScores before the first AddScore. Score and belt rows are copies of
 * hidden templates, filled first and switched on last. The constructor passes clicks on the dots
 * and on the unlock button straight to the listener. The methods near the end let the tutorial
 * restrict the controls and point at parts of the screen.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The venues of single events, with what the player has won at each and can win there.</summary>
public sealed class LevelSelect : EventSelect<SinglePlayerEventSelectUI>
{
    public const string AssetPath = "UI/EventSelectSingle";

    public LevelSelect(int levelCount, IListener listener)
        : base(AssetPath, listener)
    {
        UI.Panel.SceneObject.SetActive(true);
        UI.BubbleSelect.SetBubbleCount(levelCount);
        UI.BubbleSelect.OnBubbleClicked += listener.SelectLevel;
        UI.UnlockButton.Clicked += listener.Unlock;
        // Swipes come to this menu itself, unlike the dots and the unlock button, which call the
        // listener directly.
        UI.SwipeZone.RegisterListener(this);
        // Starts without an unlock offer and without a sponsor. The sponsor line keeps this state
        // until AddCareerBelt gets an active bonus.
        EnableUnlock(false, 0, true);
        SetText(UI.SelectButton, "menu_select");
        SetNoSponsorBonus();
    }

    /// <summary>
    /// Hides the base interface of the same name and extends it, so one listener serves both the
    /// general browsing and the calls for dots and unlocking.
    /// </summary>
    public new interface IListener : EventSelect<SinglePlayerEventSelectUI>.IListener
    {
        void Unlock();
        void SelectLevel(int level);
    }

    public static Sprite LoadChampionshipAward(string name) => Awards.LoadBelt(name);

    /// <param name="position">0 is the first place.</param>
    public static Sprite GetChampionshipBelt(int position, CareerInfo career) =>
        LoadChampionshipAward(Awards.BeltName(career, position));

    /// <summary>Places the logo by the offset; the scale is not used here.</summary>
    public override void SetEventLogo(Sprite? logo, float scale, float offset)
    {
        // The same inset is used from the left and from the top. An offset of 0 gives 10, and 0.05
        // gives 5.
        float inset = 10f - offset * 100f,
            width = UI.Logo.Rect.Rect.Width;
        // The height follows from the width, so the logo keeps its shape: 400 wide at an aspect of
        // 2 is 200 high. Without a logo there is no aspect to read, and the old place is kept.
        if (logo != null)
            UI.Logo.Rect.At(TextAlign.TopLeft, inset, inset, width, width / logo.Aspect);
        ShowLogo(logo);
    }

    public void SetSelectedIndex(int index) => UI.BubbleSelect.SetSelected(index);

    public void SetPlacePrize(int prize)
    {
        Set(UI.FirstPlaceDescriptor, "event_place_prize");
        SetMoney(UI.FirstPlaceValue, prize);
    }

    /// <summary>
    /// The amount of 0 also makes ShowSponsor choose the wording for no bonus.
    /// </summary>
    public void SetNoSponsorBonus() => ShowSponsor("career_championship_no_title", 0);

    public void SetSponsorBonus(CareerInfo career, int amount) => ShowSponsor(career.LanguageKey + "_title", amount);

    /// <param name="bestRank">From 0; <see cref="int.MaxValue"/> for a career that was never finished.</param>
    public void AddCareerBelt(CareerInfo career, int bestRank, int cashBonus, bool isActiveBonus)
    {
        // The copy is as hidden as its template, so it has to be switched on at the end, once it
        // is filled.
        var row = UI.BeltTemplate.SceneObject.Copy(UI.BeltList).GetComponent<SinglePlayerEventSelectBeltUI>()!;
        SetMoney(row.Cash, cashBonus, isActiveBonus);
        row.BeltImage.Sprite = GetChampionshipBelt(bestRank, career);
        // Only dims the cash text of a career that was never finished. Its belt is still looked up
        // and shown.
        row.SetEnabled(bestRank != int.MaxValue);
        row.SceneObject.SetActive(true);
        // Each active belt overwrites the sponsor line, so the last one added stands.
        if (isActiveBonus)
            SetSponsorBonus(career, cashBonus);
    }

    /// <param name="bestRank">From 1; <see cref="int.MaxValue"/> for an event that was never finished.</param>
    public void AddScore(string score, string modeKey, int bestRank)
    {
        var row = UI.ScoreTemplate.SceneObject.Copy(UI.List).GetComponent<SinglePlayerEventSelectScoreUI>()!;
        // Turns the rank into a slot from 0 to 3: rank 1 gives 0, 3 gives 2, and 4 or worse gives
        // 3. An event never finished lands on 3 as well. TrophySlots must therefore hold four
        // sprites.
        int place = Math.Clamp(bestRank - 1, 0, 3);
        Set(row.ModeText, modeKey);
        row.ScoreText.Text = score;
        row.TrophyImage.Sprite = UI.TrophySlots[place];
        row.TrophyImage.Color = Awards.MetalOf(place);
        row.SceneObject.SetActive(true);
    }

    public void ClearScores()
    {
        // The copy is needed because destroying a row changes the children being walked through.
        // The rows go at once and not at the end of the frame, so they can't share the list with
        // those added right afterwards.
        foreach (Placement row in UI.List.Children.ToArray())
            EngineObject.DestroyNow(row.SceneObject);
    }

    /// <summary>
    /// Only exactly 1 takes the singular text; 0 uses the one with a number, like 2 and above.
    /// Losses work the same way.
    /// </summary>
    public void SetWins(int wins) =>
        Set(UI.Wins, wins == 1 ? "event_win_single#" : new LanguageKey("event_wins_number#", wins));

    public void SetLosses(int losses) =>
        Set(UI.Losses, losses == 1 ? "event_loss_single#" : new LanguageKey("event_losses_number#", losses));

    public void SetSubscriptionPass(bool subscribed)
    {
        Set(UI.SubscriptionText, "sub_level_pass");
        UI.SubscriptionPass.SetActive(subscribed);
    }

    /// <summary>
    /// Being shown and being pressable are independent, so the button can stay visible but greyed.
    /// Texts and price are written even while it is hidden.
    /// </summary>
    public void EnableUnlock(bool shown, int price, bool interactable)
    {
        Set(UI.UnlockText, "unlock_level");
        Set(UI.UnlockPriceText, "game_money", price);
        UI.UnlockButton.SceneObject.SetActive(shown);
        UI.UnlockButton.Interactable = interactable; // the theme greys its texts
    }

    // For the tutorial.
    public void EnableBackButton(bool enabled) => UI.BackButton.FullyEnabled(enabled);

    public void EnableArrowNavigation(bool enabled) =>
        UI.LeftButton.Interactable = UI.RightButton.Interactable = enabled;

    /// <summary>Puts the ping into the margin of the panel, between the lines above and below.</summary>
    public SceneObject PingStats() => PingAround(UI.List, 1f, 1.015f, new Edges(28f, 0f)).Upright();

    /// <summary>
    /// Gives one ping for each arrow, the left one first.
    /// </summary>
    public SceneObject[] PingArrows() =>
        Array.ConvertAll([UI.LeftButton, UI.RightButton], arrow =>
            PingAround(arrow.Rect, 0.96f, 1.02f, new Edges(16f))
        );

    public SceneObject PingSelect()
    {
        UI.SelectButton.SetNavigationMode(NavigationMode.Automatic);
        return UI.SelectButton.CreateButtonPing();
    }

    private static SceneObject PingAround(RectPlacement target, float min, float max, Edges offset) =>
        target.CreateBoxPingAtLocation(min, max, 7f, offset).Rect!.Loose().SceneObject;

    /// <summary>
    /// Any amount above 0 selects the text for a bonus, and 0 the one without. The title is passed
    /// on as a language key and not as finished text.
    /// </summary>
    private void ShowSponsor(string titleKey, int amount)
    {
        // Only the winner gets the whole bonus.
        Set(UI.SponsorDescriptor, amount > 0 ? "sponsor_bonus_most" : "sponsor_bonus_level", new LanguageKey(titleKey));
        SetMoney(UI.SponsorValue, amount);
    }

    /// <summary>
    /// Prize and sponsor amounts use the highlighted default. Only belts pass the flag, so the
    /// active one stands out from the rest.
    /// </summary>
    private void SetMoney(UiText text, int amount, bool isHighlighted = true) =>
        Set(text, isHighlighted ? "game_money_highlighted" : "game_money", amount);
}
