/*
 * Drives the menus for single events and careers as a player would and compares their labels,
 * icons and buttons with the game's data. The tests store what a menu should report, such as high
 * scores, unlocks or a career in progress, then call Open and find the screen in the scene. Press
 * submits a button and lets the engine run on before anything is read. The class is itself the
 * phase owner, so a finished menu hands its choice to OnEnd, which keeps it in chosen.
 */
using System;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What players read of venues and events before they choose one, and what they then get.</summary>
public sealed class EventSelectTests : GameTest, IPhaseOwner, EventTypeCareer.IListener
{
    private object? chosen;

    public static TheoryData<Type, string> Kinds =>
        new()
        {
            { typeof(FreestyleEventInfo), "Freestyle" },
            { typeof(DragEventInfo), "Drag race" },
            { typeof(QuarterMileEventInfo), "Quarter mile" },
            { typeof(MudBoggingEventInfo), "Mud bogging" },
            { typeof(PracticeEventInfo), "Practice" },
        };

    private static LevelInfo[] Venues => [.. Info.ByType<LevelInfo>()];
    private static SinglePlayerEventSelectUI Browser => SceneObject.FindFirst<SinglePlayerEventSelectUI>()!;

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EachCardAndEachCareerNamesTheEventThatStarts(Type kind, string name)
    {
        Open(() => new EventSelectSingle(Venues, Globals, this));
        Press(Browser.SelectButton);
        var modes = SceneObject.FindFirst<GameModesUI>()!;
        // The card's position among its siblings serves as its scroll position. Names are compared
        // without tags and spaces but with case, so "Quarter mile" matches a card reading
        // "Quartermile" and not "QuarterMile".
        int card = modes
            .ListArea.Children.ToList()
            .FindIndex(card => card.GetComponentsInChildren<UiText>().Any(text => IsCalled(text.Text, name)));
        modes.Scroll.MoveTo(card, immediate: true);
        EngineLoop.Advance(1f);
        Press(modes.SelectButton);
        Assert.Equal((kind, Venues[0]), (chosen?.GetType(), (chosen as EventInfo.ILevel)?.GetLevelInfo()));

        // A kind that no career contains has nothing more to check, and its run ends here with
        // only the card tested.
        if (
            Info.ByType<CareerInfo>()
                .FirstOrDefault(career => career.GetEventInfos().Any(info => info.GetType() == kind))
            is not { } career
        )
            return;
        var data = new CareerData(career, new Seed(1), 11, GiveTruck()) { TotalEarnedCash = 4321 };
        // The index counts from zero while the label counts from one: index 0 must read "Event 1
        // of" the career's length.
        data.CurrentEventIndex = career.GetEventInfos().ToList().FindIndex(info => info.GetType() == kind);
        Open(() => new EventSelectCareer(data, Globals, this));
        var next = SceneObject.FindFirst<CareerEventSelectUI>()!;
        Assert.Equal(
            (name, $"Event {data.CurrentEventIndex + 1} of {career.Events.Length}"),
            (next.kind.Text, next.Progress.Text)
        );
        Assert.Contains("4,321", next.TopDescriptor.Text);

        // Some cards run the words of a name together.
        static bool IsCalled(string text, string name) =>
            string.Equals(Regex.Replace(text, "<[^>]*>| ", ""), name.Replace(" ", ""), StringComparison.Ordinal);
    }

    [Fact]
    public void TheArrowsCycleThroughAllVenuesWithTheirResults()
    {
        LevelInfo venue = Venues[^1],
            before = Venues[^2];
        HighscoreData results = Player.HighScores;
        // For events the third argument counts places from one. Score and place are kept as
        // separate bests: freestyle ends with 51,000 points from the run in seventh and place 2
        // from the run with 48,250. The venue gets five runs and one win, hence "4 losses" below;
        // the mud bogging run belongs to the other venue.
        results.Submit(venue.ToSingleEventInfo<DragEventInfo>(), 31.5f, 1, won: true);
        results.Submit(venue.ToSingleEventInfo<DragEventInfo>(), 40.25f, 2, won: false);
        results.Submit(venue.ToSingleEventInfo<QuarterMileEventInfo>(), 18.75f, 3, won: false);
        results.Submit(venue.ToSingleEventInfo<FreestyleEventInfo>(), 48_250f, 2, won: false);
        results.Submit(venue.ToSingleEventInfo<FreestyleEventInfo>(), 51_000f, 7, won: false);
        results.Submit(before.ToSingleEventInfo<MudBoggingEventInfo>(), 700f, 1, won: true);
        // The last venue gets no such unlock, so it has to offer its pass while its select button
        // stays disabled.
        Player.AddLevelUnlock(before, LevelUnlockPassData.UnlockMethod.Purchase);

        // Careers count places from zero, so 0 is a win of the championship and earns its sponsor
        // reward.
        results.Submit(
            Info.ByType<CareerInfo>().Last(career => career is { IsChampionship: true, SponsorDivision: > 0 }),
            60f,
            0,
            won: true
        );
        // With a reward of zero the text checks below would look for a bare "0", which nearly any
        // sum contains.
        Assert.NotEqual(0, Player.GetHighestSponsorReward());

        Open(() => new EventSelectSingle(Venues, Globals, this));
        Assert.Contains(Player.GetHighestSponsorReward().ToString("N0"), Browser.SponsorValue.Text);
        var belts = SceneObject
            .FindAll<SinglePlayerEventSelectBeltUI>()
            .OrderBy(row => row.Placement.SiblingIndex)
            .ToArray();
        Assert.Equal(1, belts.Count(row => row.Cash.Color.a == 1f)); // the others are still to be won
        Assert.Contains(
            Player.GetHighestSponsorReward().ToString("N0"),
            belts.Single(row => row.Cash.Color.a == 1f).Cash.Text
        );

        // The list starts at the first venue, so one step left wraps round to the last.
        Press(Browser.LeftButton);
        Assert.Equal(Venues.Length - 1, Player.LastLevelIndex);
        Assert.Equal(
            ["Drag race 0:31.500 1", "Quarter mile 0:18.750 3", "Freestyle 51,000 2", "Mud bogging - -"],
            Results()
        );
        Assert.Equal(
            ("1 win", "4 losses"),
            (Browser.Wins.Text.ToLowerInvariant(), Browser.Losses.Text.ToLowerInvariant())
        );
        Assert.Equal((false, true), (Browser.SelectButton.Interactable, Browser.UnlockButton.SceneObject.Active));
        Assert.Contains(
            Info.ByType<LevelUnlockPassInfo>()
                .Single(pass => pass.GetLevelInfo().Equals(venue))
                .BasePrice.ToString("N0"),
            Browser.UnlockPriceText.Text
        );

        Press(Browser.LeftButton);
        Assert.Equal(
            ["Drag race -:--.--- -", "Quarter mile -:--.--- -", "Freestyle - -", "Mud bogging 700 1"],
            Results()
        );
        Assert.Equal((true, false), (Browser.SelectButton.Interactable, Browser.UnlockButton.SceneObject.Active));
        Assert.Contains(
            before.ToSingleEventInfo<FreestyleEventInfo>().GetReward(0).Value.ToString("N0"),
            Browser.FirstPlaceValue.Text
        );
        // From Venues.Length - 2, the first press reaches the last venue and the second wraps to
        // 0.
        Press(Browser.RightButton);
        Press(Browser.RightButton);
        Assert.Equal(0, Player.LastLevelIndex);
        UiButton[] dots = [.. Browser.BubbleSelect.GetComponentsInChildren<UiButton>()];
        Press(dots[3]);
        Assert.Equal((3, Venues.Length), (Player.LastLevelIndex, dots.Length));
        Assert.Same(dots[3], dots.Single(dot => !dot.Interactable)); // this venue is shown already
        Assert.Same(AssetStore.Load<Sprite>(Venues[3].Logo), Browser.Logo.Sprite);
    }

    [Fact]
    public void EachCareerStageCardShowsItsEventsPrizeAndProgress()
    {
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        // These two records set up the cases checked in the loop: second place in the first
        // career, since 1 counts from zero here, and the second career under way at its second
        // event. The rest have neither.
        Player.HighScores.Submit(careers[0], 60f, 1, won: false);
        Player.CurrentCareer = new CareerData(careers[1], new Seed(1), 11, GiveTruck()) { CurrentEventIndex = 1 };
        Open(() => new EventTypeCareer(careers, Globals, this, this));
        // Cards are paired with careers by position, so they must be in screen order. Adding the
        // parent's index to the card's own gives that order when either of the two is the same for
        // all cards.
        CareerEventMenuItemUI[] cards =
        [
            .. SceneObject
                .FindAll<CareerEventMenuItemUI>()
                .OrderBy(card => card.Placement.Parent!.SiblingIndex + card.Placement.SiblingIndex),
        ];
        // Zip stops at the shorter sequence, so without this check a missing card would go
        // unnoticed.
        Assert.Equal(careers.Length, cards.Length);
        foreach (var (index, (card, career)) in cards.Zip(careers).Index())
        {
            bool Holds<T>() => career.GetEventInfos().Any(info => info is T);
            Assert.Equal(
                (
                    Holds<FreestyleEventInfo>(),
                    Holds<DragEventInfo>(),
                    Holds<QuarterMileEventInfo>(),
                    Holds<MudBoggingEventInfo>()
                ),
                (
                    card.FreestyleIcon.SceneObject.Active,
                    card.DragIcon.SceneObject.Active,
                    card.QuarterMileIcon.SceneObject.Active,
                    card.MudBoggingIcon.SceneObject.Active
                )
            );
            if (career.HasRewards)
                Assert.Equal(career.GetReward(0).Value.ToString("N0"), card.prize.Text);
            Assert.Same(
                Awards.LoadBelt(index == 0 ? career.SecondPlacePath : career.NoPlacePath),
                card.AwardIcon.Sprite
            );
            // A venue that hosts several events has one icon, placed where it first occurs. Icons
            // without a venue are inactive and left out.
            Assert.Equal(
                career
                    .GetEventInfos()
                    .Select(info => info.GetLevelInfo().Logo)
                    .Distinct()
                    .Select(AssetStore.Load<Sprite>),
                card.venueIcons.Where(icon => icon.SceneObject.Active)
                    .OrderBy(icon => icon.SiblingIndex)
                    .Select(icon => icon.GetComponent<UiImage>()!.Sprite)
            );
            Assert.Equal(index > 1, card.LockIcon.Active);
            Assert.Equal(index == 1 ? $"Event 2 of {career.Events.Length}" : "", card.ProgressText.Text);
        }
    }

    void EventTypeCareer.IListener.OnCareerStageStarted(CareerData newCareer) { }

    void EventTypeCareer.IListener.OnCareerStageSelected(CareerInfo selectedCareer) { }

    void IPhaseOwner.OnEnd(IPhase sender, IData data) => chosen = data;

    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    /// <summary>
    /// The phase object itself is dropped, because the tests find its screen in the scene. The
    /// second of engine time lets the screen settle before it is read.
    /// </summary>
    private static void Open(Func<IPhase> phase)
    {
        _ = phase();
        EngineLoop.Advance(1f);
    }

    private static void Press(UiButton button)
    {
        button.OnSubmit(new UiEvent());
        EngineLoop.Advance(0.5f);
    }

    /// <summary>Kind, best score and the place that its trophy stands for.</summary>
    private static string[] Results() =>
        [
            .. Browser
                .List.GetComponentsInChildren<SinglePlayerEventSelectScoreUI>()
                .Select(row => $"{row.ModeText.Text} {row.ScoreText.Text} {PlaceOf(row.TrophyImage.Color)}"),
        ];

    /// <summary>
    /// Turns a trophy's colour back into a place by trying the metals for indexes 0 to 2; index 1
    /// gives "2". A colour that matches none of them gives "-", as for an event without a result.
    /// </summary>
    private static string PlaceOf(Color metal) =>
        Enumerable
            .Range(0, 3)
            .Where(place => Awards.MetalOf(place).Equals(metal))
            .Select(place => (place + 1).ToString())
            .FirstOrDefault("-");
}
