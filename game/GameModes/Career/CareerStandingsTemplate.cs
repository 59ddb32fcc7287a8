/*
 * Builds the standings screen from the shared pieces of StandingsLayout and assigns them to the
 * fields that CareerLeaderboardScreen fills. Sample shows it with invented points.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CareerStandingsTemplate() : ScreenTemplate<CareerStandingsUI>(CareerLeaderboardScreen.AssetPath)
{
    public override IMenu Sample()
    {
        var scores = new EventScores<CareerEventScore>(sortByDescending: true);
        // The index starts at 0, so the twelve scores fall in steps of 3 from 46 to 13.
        foreach (var (place, competitor) in new Competitors(DifficultyCalculator.NoDifficulty, 7).Next(12).Index())
            scores.Add(new CareerEventScore(competitor, 46 - 3 * place));
        var logo = Assets.Load<Sprite>(Info.ByType<LevelInfo>().First().Logo);
        var screen = new CareerLeaderboardScreen(logo, 2, 3, Nobody<CareerLeaderboardScreen.IListener>());
        // Takes the third in the table, with 40 points, as the player, so that the sample has a
        // highlighted row.
        screen.SetScores(scores, scores[2].Competitor);
        return screen;
    }

    protected override void Build(RectPlacement screen, CareerStandingsUI ui)
    {
        screen.Shade();
        (ui.title, ui.subtitle) = StandingsLayout.Header(screen);
        ui.logo = StandingsLayout.Logo(screen);

        (RectPlacement captions, ui.scroll) = StandingsLayout.Table(screen);
        (ui.place, ui.name, ui.pointsTitle) = StandingsLayout.Captions(captions);
        ui.listArea = ui.scroll.content;

        var (plate, mark) = StandingsLayout.Row(ui.listArea);
        var row = plate.SceneObject.AddComponent<CareerLeaderboardScoreUI>();
        (row.place, row.playerName, row.points) = StandingsLayout.Cells(plate);
        row.mark = mark;
        // Only a pattern for the rows: SetScores copies it for each competitor and then destroys
        // it.
        ui.scoreTemplate = row.Hidden();

        ui.next = screen.MainButton("Next");
        screen.Footer().SelectHint();
    }
}
