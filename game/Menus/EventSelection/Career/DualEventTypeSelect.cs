/*
 * Lets the player browse career stages and challenges as two rows of cards and reports the choice
 * to a listener. The constructor makes a card for each event with its lock, award and progress,
 * then wires up the rows that have entries. Moving through the careers updates the dots, the
 * buttons and the highlight, while topSelected remembers which row the select button acts on. The
 * listener is first called during construction, so its owner must be ready for Highlight by then.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The career stages as cards, and below them challenges where there are any. The cards show the state of things when
/// the screen was made.
/// </summary>
public sealed class DualEventTypeSelect : GameMenu<DualEventTypeSelectUI>
{
    public const string AssetPath = "UI/DualEventTypeSelect";
    public const float CardWidth = 1700f;

    private readonly IListener listener;
    /// <summary>
    /// Stays empty, not null, when there are no careers, so OnSelect can test the length.
    /// </summary>
    private readonly CareerMenuItem[] careerMenuItems = [];
    private readonly ChallengeMenuItem[] challenges = [];
    /// <summary>
    /// Starts as true, so the select button acts on the careers until the challenges take the
    /// focus.
    /// </summary>
    private bool topSelected = true;

    public DualEventTypeSelect(
        IEnumerable<CareerInfo>? careerStages,
        IEnumerable<EventInfo>? challenges,
        Profile profile,
        IListener listener
    )
        : base(AssetPath)
    {
        // Must be set before SetUpCareers, which already calls the listener.
        this.listener = listener;
        // Comes before the lists are set up, so that a focus event from there can still turn the
        // button on for a stage in progress.
        EnableRestartButton(false);
        // Null and empty count alike: no cards are made and the row stays hidden.
        if (careerStages?.ToArray() is { Length: > 0 } careers)
        {
            careerMenuItems = CreateEventItems<CareerInfo, CareerMenuItem, CareerEventMenuItemUI>(
                careers,
                UI.TopListings,
                profile,
                (career, stage) => new CareerMenuItem(career, UI.TopListings, stage)
            );
            // Keeps a saved index within the present stages: with 5 stages, 7 becomes 4 and -1
            // becomes 0. The cards must be stored by now, because the handlers look them up by
            // index.
            SetUpCareers(Math.Clamp(profile.LastCareerIndex, 0, careers.Length - 1));
        }
        if (challenges?.ToArray() is { Length: > 0 } events)
        {
            this.challenges = CreateEventItems<EventInfo, ChallengeMenuItem, EventMenuItemUI>(
                events,
                UI.BottomListings,
                profile,
                (challenge, _) => new ChallengeMenuItem(challenge, UI.BottomListings)
            );
            SetUpList(UI.BottomScroll, UI.BottomLeftArrow, UI.BottomRightArrow, SelectBottom);
            UI.BottomScroll.MoveTo(0, immediate: true);
        }
        UI.BackButton.onClickAsync += listener.Back;
        UI.SelectButton.Clicked += OnSelect;
        UI.RestartButton.Clicked += listener.Restart;
        SetText(UI.BackButton, "menu_back");
        SetText(UI.SelectButton, "menu_select");
        SetText(UI.RestartButton, "menu_restart");
    }

    public interface IListener
    {
        Task Back();
        void Select(EventInfo careerInfo);
        void Highlight(EventInfo careerInfo);
        void Restart();
    }

    public int CareerSelectedIndex => UI.TopScroll.SelectedIndex;

    public void EnableRestartButton(bool shown) => UI.RestartButton.SceneObject.SetActive(shown);

    public void OnBubbleSelected(int index) => UI.TopScroll.MoveTo(index, immediate: false);

    public void SelectTop() => Focus(UI.TopScroll);

    public void SelectBottom() => Focus(UI.BottomScroll);

    /// <summary>
    /// Runs for the select button and for a click on a card. It does not check the lock, so the
    /// listener must decide what a locked event does; EventTypeCareer.Select ignores it.
    /// </summary>
    public void OnSelect()
    {
        if (!topSelected)
            listener.Select(challenges[UI.BottomScroll.SelectedIndex].EventInfo);
        else if (careerMenuItems.Length > 0)
            listener.Select(careerMenuItems[CareerSelectedIndex].EventInfo);
    }

    /// <summary>
    /// Moves the dots and sets the buttons, but unlike OnCareerHover does not tell the listener.
    /// </summary>
    public void OnCareerFocus(RectPlacement item, int index, int previousIndex)
    {
        UI.BubbleSelect.SetSelected(index);
        OfferActionsOf(careerMenuItems[index]);
    }

    public void OnCareerHover(RectPlacement item, int index, int previousIndex)
    {
        OfferActionsOf(careerMenuItems[index]);
        listener.Highlight(careerMenuItems[index].EventInfo);
    }

    private void SetUpCareers(int first)
    {
        SetUpList(UI.TopScroll, UI.TopLeftArrow, UI.TopRightArrow, SelectTop);
        UI.BubbleSelect.SetBubbleCount(careerMenuItems.Length);
        UI.BubbleSelect.OnBubbleClicked += OnBubbleSelected;
        UI.TopScroll.OnItemFocus += OnCareerFocus;
        UI.TopScroll.OnItemHover += OnCareerHover;
        // Called directly, so the listener has a stage before the constructor returns, whether or
        // not the list raises an event.
        listener.Highlight(careerMenuItems[first].EventInfo);
        // Comes after the handlers are attached, so they receive any event the move raises.
        UI.TopScroll.MoveTo(first, immediate: true);
    }

    private static void SetUpList(ScrollRectSnap list, UiButton left, UiButton right, Action select)
    {
        // The template leaves both rows hidden; only a row with entries gets here and is shown.
        list.Rect.Parent!.SceneObject.SetActive(true);
        list.OnScrollRectSelected += select;
        // The combined delegate runs select first, so topSelected already points to this list when
        // it moves.
        left.Clicked += select + (() => list.MoveLeft());
        right.Clicked += select + (() => list.MoveRight());
    }

    private TItem[] CreateEventItems<TEvent, TItem, TUi>(
        TEvent[] events,
        RectPlacement parent,
        Profile profile,
        Func<TEvent, int, TItem> factory
    )
        where TEvent : EventInfo
        where TItem : EventMenuItem<TUi>
        where TUi : EventMenuItemUI
    {
        // The content gets the full width of its cards: 3 events make 5100.
        parent.SetSizeAlong(0, events.Length * CardWidth);
        return
        [
            .. events.Select(
                (info, index) =>
                {
                    // Stages count from 1 for the factory; the one for challenges ignores the
                    // number.
                    TItem card = factory(info, index + 1);
                    card.Button.Clicked += OnSelect;
                    card.Unlock(profile.IsEventUnlocked(info));
                    // Without a score the place is -1, which the card shows as no place; the best
                    // rank is asked for only when a score exists.
                    card.SetAwardLevel(profile.HighScores.HasScore(info) ? profile.HighScores.GetBestRank(info) : -1);
                    // At 1 the strip stays hidden and InProgress false, so the restart button is
                    // offered only from 2 on.
                    if (profile.GetEventProgress(info, out int current, out int total) && current > 1)
                        card.SetInProgress(current, total);
                    return card;
                }
            ),
        ];
    }

    private void OfferActionsOf(CareerMenuItem card)
    {
        UI.SelectButton.FullyEnabled(card.Unlocked);
        EnableRestartButton(card.InProgress);
    }

    private void Focus(ScrollRectSnap list)
    {
        // Selecting the list can lead back here through OnScrollRectSelected, so a list that
        // already has the selection is not selected again.
        if (UiEvents.Current is { } events && events.Selected != list.SceneObject)
            list.Select();
        topSelected = list == UI.TopScroll;
    }
}
