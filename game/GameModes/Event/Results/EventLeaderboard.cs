using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>The table of an event, before or after it. Derived classes write the rows.</summary>
public abstract class EventLeaderboard : GameMenu<EventLeaderboardUI>
{
    public const string AssetPath = "UI/EventLeaderboard";

    private const float TickTime = 2f; // seconds

    private readonly bool isSubbed;
    private bool isWon,
        isInHaste;

    protected EventLeaderboard(LevelInfo levelInfo, IListener listener)
        : base(AssetPath)
    {
        isSubbed = Context.Current.Get<Profile>().IsSubbed;
        UI.next.Clicked += listener.Next;
        SetText(UI.next, "menu_next");
        Set(UI.place, "general_place");
        Set(UI.name, "general_name");
        UI.standingsLogo.Sprite = UI.rewardLogo.Sprite = Assets.Load<Sprite>(levelInfo.Logo);
        UI.standingsLogo.Enabled = UI.rewardLogo.Enabled = UI.rewardLogo.Sprite != null;
        UI.rewardLogo.Placement.LocalScale = new Vector3(levelInfo.StandingsRewardLogoScale);
        Set(UI.playerRewardTitle, "event_winnings");
        Set(UI.careerRewardTitle, "event_sponsor_cash");
        if (!isSubbed)
            return;
        Set(UI.subPlayerRewardTitle, "sub_event_winnings");
        Set(UI.subCareerRewardTitle, "sub_event_sponsor");
        UI.subPlayerRewardTitle.Placement.Parent!.SceneObject.SetActive(true);
        UI.subCareerRewardTitle.Placement.Parent!.SceneObject.SetActive(true);
    }

    /// <summary>Whether the player has yet to see the full winnings.</summary>
    public bool IsCounting { get; private set; }

    /// <summary>Ends the count-up, or lets it end as soon as it begins.</summary>
    public void FinishCount() => isInHaste = true;

    public void FocusOnScore(int index)
    {
        EngineLog.Note("Focusing on score: " + index);
        UiLayout.LayoutNow(UI.listArea);
        UI.scroll.MoveTo(index, immediate: true);
    }

    /// <summary>Adds a new row at the end of the list.</summary>
    protected EventLeaderboardScoreUI AddScore()
    {
        var row = UI.scoreTemplate.SceneObject.Copy(UI.listArea);
        row.SetActive(true);
        return row.GetComponent<EventLeaderboardScoreUI>()!;
    }

    /// <summary>Names the two columns of values, and writes a row for each score.</summary>
    /// <param name="cells">What the two columns hold at a place; null leaves one empty.</param>
    protected List<EventLeaderboardScoreUI> SetRows(
        IEventScore[] scores,
        CompetitorData? player,
        string leftTitle,
        string rightTitle,
        Func<int, (LanguageKey? Left, LanguageKey Right)> cells
    )
    {
        Set(UI.leftColumnTitle, leftTitle);
        Set(UI.rightColumnTitle, rightTitle);
        var rows = new List<EventLeaderboardScoreUI>();
        for (int i = 0; i < scores.Length; i++)
        {
            var row = AddScore();
            var (left, right) = cells(i);
            row.place.Text = (i + 1).AsPlace();
            row.playerName.Text = scores[i].Competitor.Name;
            if (left is null)
                row.score1.Enabled = false;
            else
                Set(row.score1, left);
            Set(row.score2, right);
            row.SetHighlighted(scores[i].Competitor.Equals(player));
            rows.Add(row);
        }
        EngineObject.DestroyNow(UI.scoreTemplate.SceneObject);
        return rows;
    }

    /// <summary>The table after an event: each place's score beside its prize.</summary>
    /// <param name="scoreTitle">The caption of the scores; null leaves them out.</param>
    /// <returns>The count-up of the player's prize, not yet started.</returns>
    protected IEnumerator SetResults(
        IEventScore[] scores,
        CompetitorData player,
        string? scoreTitle,
        IReward[] rewards,
        IReward[]? careerRewards
    )
    {
        int place = Array.FindIndex(scores, score => score.Competitor.Equals(player));
        isWon = place == 0;
        Set(UI.title, "event_place", (place + 1).AsPlace());
        SetRows(scores, player, scoreTitle ?? "none", "general_cash", i =>
            (scoreTitle is null ? null : Figure(scores[i]), new LanguageKey(null, rewards.ForPlace(i).Description))
        );
        return SetRewardData(rewards.ForPlace(place), careerRewards?.ForPlace(place));
    }

    /// <summary>The text of a score, whose digits stand below those of the other rows.</summary>
    protected static LanguageKey Figure(IEventScore score) => new("format_monospace", score.FormatScore(score.Score));

    /// <returns>The count-up, not yet started.</returns>
    protected IEnumerator SetRewardData(IReward playerReward, IReward? careerReward)
    {
        UI.standingsLogo.SceneObject.SetActive(false);
        UI.rewardTitleAreaHolder.SceneObject.SetActive(true);
        UI.careerRewardHolder.SceneObject.SetActive(careerReward is { Value: > 0 });
        int factor = isSubbed ? 2 : 1;
        var (basic, career) = (playerReward.Value * factor, (careerReward?.Value ?? 0) * factor);
        IsCounting = basic + career > 0;
        ShowRewards(0, 0);
        return CountUp(basic, career);
    }

    private IEnumerator CountUp(int basic, int career)
    {
        if (isWon)
            ConfettiCannon.Celebrate(UI.confettiCannons);
        for (float elapsed = 0f; elapsed < TickTime && !isInHaste; elapsed += Clock.Delta)
        {
            ShowRewards((int)(elapsed / TickTime * basic), (int)(elapsed / TickTime * career));
            yield return null;
        }
        ShowRewards(basic, career);
        IsCounting = false;
    }

    private void ShowRewards(int basic, int career)
    {
        Set(UI.playerRewardValue, "game_money", basic);
        Set(UI.careerRewardValue, "game_money", career);
    }

    public interface IListener
    {
        void Next();
    }
}
