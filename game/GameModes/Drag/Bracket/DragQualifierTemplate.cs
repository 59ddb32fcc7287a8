/*
 * Builds the knockout screen in code: three columns of plates, one for each round, joined by lines
 * that run to the right. LeftOf and MiddleOf give the positions for both Plates and Lines, so a
 * change to the layout moves them together. Sample fills the finished screen with made-up pairs
 * and times, up to the semi-final.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DragQualifierTemplate() : ScreenTemplate<DragQualifierMenuUI>(DragQualifierMenu.AssetPath)
{
    /// <summary>
    /// BracketHeight must leave room for two plates and their gap: 2 * 86 + 8 is 180, so 214 keeps
    /// 34 between the brackets of the first round.
    /// </summary>
    private const float PlateWidth = 600f,
        PlateHeight = 86f,
        Between = 170f,
        BracketHeight = 214f,
        PairGap = 8f,
        Top = 70f,
        Thickness = 6f;

    public override IMenu Sample()
    {
        var screen = new DragQualifierMenu(
            Assets.Load<Sprite>(Info.ByType<LevelInfo>().First().Logo),
            Nobody<WaitForSecondsRealtimeDragQualifierListener>()
        );
        // The fixed seed gives the same eight names each time.
        string[] names =
        [
            .. new Competitors(DifficultyCalculator.NoDifficulty, 7).Next(8).Select(competitor => competitor.Name),
        ];
        for (int bracket = 0; bracket < 4; bracket++)
        {
            // Marks the second plate of bracket 1, names[3], as the player's. The semi-final below
            // marks the same name.
            screen.SetCompetitors(0, bracket, names[2 * bracket], names[2 * bracket + 1], bracket == 1 ? 1 : -1);
            screen.SetTimes(0, bracket, "0:34.210", "0:35.864");
            // The first wins in even brackets and the second in odd ones, so names 0, 3, 4 and 7
            // go through, as the semi-final pairs below require.
            screen.SetWinners(0, bracket, bracket % 2 == 0 ? TournamentWinner.PlayerA : TournamentWinner.PlayerB);
        }
        screen.SetCompetitors(1, 0, names[0], names[3], 1);
        screen.SetCompetitors(1, 1, names[4], names[7], -1);
        return screen;
    }

    protected override void Build(RectPlacement screen, DragQualifierMenuUI ui)
    {
        screen.Shade();
        ui.title = screen.Header().Title;
        // Wide enough for three columns and the two spaces between them, 2140, and as high as the
        // headings and four brackets, 926.
        var tree = screen
            .Piece("Tree")
            .At(TextAlign.Top, 0f, 284f, 3f * PlateWidth + 2f * Between, Top + 4f * BracketHeight);
        ui.quaterFinalLines = Lines(tree, 0);
        ui.semiFinalLines = Lines(tree, 1);
        ui.quaterFinal = Plates(tree, 0, "event_quarterfinal");
        ui.semiFinal = Plates(tree, 1, "event_semifinal");
        ui.final = Plates(tree, 2, "event_final");
        // Sits in the final's column above its plates: it ends at 350, and the upper plate begins
        // at 408.
        ui.stageIcon = tree.Image("Logo")
            .At(TextAlign.TopLeft, LeftOf(2) + 60f, Top + 40f, PlateWidth - 120f, PlateWidth / 2f - 60f);
        ui.nextButton = screen.MainButton("Next").HeldBack();
        screen.Footer().SelectHint();
    }

    /// <summary>
    /// The columns begin at 0, 770 and 1540.
    /// </summary>
    private static float LeftOf(int round) => round * (PlateWidth + Between);

    /// <summary>
    /// Gives the vertical middle of a plate. Brackets double in height with each round, which
    /// centres each one between the two that lead to it, and the last term moves the plate up or
    /// down by 47. In round 0, plates 0 and 1 lie at 130 and 224; in round 1, at 237 and 331.
    /// </summary>
    private static float MiddleOf(int round, int plate) =>
        Top + (plate / 2 + 0.5f) * BracketHeight * (1 << round) + (plate % 2 - 0.5f) * (PlateHeight + PairGap);

    /// <summary>
    /// The shift halves the number of plates with each round: 8, 4 and 2 for eight places.
    /// </summary>
    private static DragEventIconUI[] Plates(RectPlacement tree, int round, string title)
    {
        var heading = tree.Shape("Round", ThemeColors.Accent, Theme.Slant)
            .At(TextAlign.TopLeft, LeftOf(round), 0f, PlateWidth, 60f)
            .Rect;
        heading.Heading("", 50f, TextAlign.Center, ThemeColors.TextOnAccent).Says(title);
        return
        [
            .. Enumerable
                .Range(0, KnockoutTournament.Places >> round)
                .Select(index =>
                {
                    // Begins faint, and the texts below begin fully transparent; EnablePlayer
                    // fades from these colours once the plate has a competitor.
                    var shape = tree.Shape(
                            "Plate",
                            ThemeColors.PanelSolid.WithAlpha(DragEventIconUI.Faint),
                            Theme.Slant
                        )
                        .At(
                            TextAlign.TopLeft,
                            LeftOf(round),
                            MiddleOf(round, index) - PlateHeight / 2f,
                            PlateWidth,
                            PlateHeight
                        );
                    var plate = shape.SceneObject.AddComponent<DragEventIconUI>();
                    plate.background = shape;
                    plate.competitorName = shape
                        .Rect.Heading("", 58f, TextAlign.Left, ThemeColors.Text.WithAlpha(0f))
                        .Fill(36f, 190f);
                    plate.competitorName.Plain = true;
                    plate.competitorName.Overflow = TextOverflow.Ellipsis;
                    plate.time = shape
                        .Rect.Heading("", 40f, TextAlign.Right, ThemeColors.Text.WithAlpha(0f))
                        .Fill(0f, 24f);
                    return plate;
                }),
        ];
    }

    /// <summary>
    /// One pair of lines for each bracket: the division comes before the shift, so eight places
    /// give 4 in round 0 and 2 in round 1.
    /// </summary>
    private static KnockoutLines[] Lines(RectPlacement tree, int round) =>
        [
            .. Enumerable
                .Range(0, KnockoutTournament.Places / 2 >> round)
                .Select(bracket =>
                {
                    var holder = tree.Piece("Lines");
                    var lines = holder.SceneObject.AddComponent<KnockoutLines>();
                    // The winner of a bracket takes the plate with the bracket's number in the
                    // next round, so both lines end at that plate.
                    float next = MiddleOf(round + 1, bracket),
                        left = LeftOf(round) + PlateWidth;
                    lines.playerA = Line(holder, left, MiddleOf(round, 2 * bracket), next);
                    lines.playerB = Line(holder, left, MiddleOf(round, 2 * bracket + 1), next);
                    return lines;
                }),
        ];

    /// <summary>
    /// Joins two heights with three stretches: half the space across, then up or down, then the
    /// other half across.
    /// </summary>
    private static KnockoutLine Line(RectPlacement holder, float left, float from, float to)
    {
        const float Half = Between / 2f;
        var piece = holder.Piece("Line");
        var line = piece.SceneObject.AddComponent<KnockoutLine>();
        line.output = Stretch(left, from, Half, 0f);
        // The target can lie above or below the start, so the stretch begins at the smaller
        // height. From 130 to 237 it runs 107 down; from 344 to 331 it covers 13, beginning at
        // 331.
        line.connector = Stretch(left + Half, MathF.Min(from, to), 0f, MathF.Abs(to - from));
        line.input = Stretch(left + Half, to, Half, 0f);
        return line;

        // Adds half the thickness on every side, so that the stretches overlap at the corners and
        // one without height still shows: 85 by 0 becomes 91 by 6.
        UiShape Stretch(float x, float y, float width, float height) =>
            piece
                .Shape("Stretch", ThemeColors.Edge)
                .At(TextAlign.TopLeft, x - Thickness / 2f, y - Thickness / 2f, width + Thickness, height + Thickness);
    }
}
