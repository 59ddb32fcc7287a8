/*
 * Shows the standings of a career, one row for each competitor. The constructor sets the texts and
 * connects the button to the listener. SetScores then copies the template row for each score, and
 * FocusOnScore, which needs those rows, scrolls to one of them.
 */
using System.Globalization;
using EngineLayer;

namespace FOZ;

/// <summary>The table of a career's points.</summary>
public class CareerLeaderboardScreen : GameMenu<CareerStandingsUI>
{
    public const string AssetPath = "UI/CareerStandings";

    public CareerLeaderboardScreen(Sprite? logo, int eventNumber, int eventCount, IListener listener)
        : base(AssetPath)
    {
        UI.next.Clicked += listener.Next;
        UI.logo.Sprite = logo;
        UI.logo.Enabled = logo != null;
        Set(UI.title, "career_standings");
        Set(UI.subtitle, "career_progress", eventNumber, eventCount);
        Set(UI.place, "general_place");
        Set(UI.name, "general_name");
        Set(UI.pointsTitle, "general_points");
        SetText(UI.next, "menu_next");
    }

    public interface IListener
    {
        void Next();
    }

    /// <summary>Fills the table. It can only be done once for each screen.</summary>
    public void SetScores(EventScores<CareerEventScore> scores, CompetitorData player)
    {
        int playerIndex = scores.IndexOf(player);
        for (int i = 0; i < scores.Count; i++)
        {
            CareerLeaderboardScoreUI row = AddScore();
            // The place comes from the index alone, so two equal scores at the top still read as
            // places 1 and 2.
            row.place.Text = (i + 1).AsPlace();
            row.playerName.Text = scores[i].Competitor.Name;
            row.points.Text = scores[i].Score.ToString("N0", CultureInfo.CurrentCulture);
            row.SetHighlighted(i == playerIndex);
        }
        // AddScore copies this template, so no row can be added once it is gone.
        EngineObject.DestroyNow(UI.scoreTemplate.SceneObject);
    }

    public void FocusOnScore(int index)
    {
        // The rows may have been added in this same frame, so they are laid out before the scroll
        // looks for one.
        UiLayout.LayoutNow(UI.listArea);
        UI.scroll.MoveTo(index, immediate: true);
    }

    private CareerLeaderboardScoreUI AddScore()
    {
        SceneObject row = UI.scoreTemplate.SceneObject.Copy(UI.listArea);
        // The template is hidden, so its copy has to be switched on.
        row.SetActive(true);
        return row.GetComponent<CareerLeaderboardScoreUI>()!;
    }
}
