/*
 * Builds one course of a venue: its ground, the things on it, and the lines driven through it.
 * Make runs the steps in a fixed order on one maker, whose ground and site they all share. Dig
 * shapes the heights first, Dress then stands things on them and takes up room, and LayLines lays
 * the lines on the result and checks it against the blocks in the site's plan. A course with
 * faults ends there in an exception, before DrawGround turns the ground into data and meshes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace FOZ.Content.Levels;

/// <summary>Makes one course from its plan: digs its ground, dresses it, and lays its lines and cameras.</summary>
internal sealed partial class CourseMaker
{
    private const float Spacing = 0.375f; // metres between the points of the ground
    /// <summary>
    /// With points 0.375 metres apart, 128 cells span 48 metres.
    /// </summary>
    private const int TileCells = 128;
    private const float Skirt = 0.5f;

    // How far the drawn forms of the ground may deviate from it, in metres. Weak machines show the first coarse form
    // even under the wheels.
    private const float FineTolerance = 0.03f;
    private static readonly float[] coarseTolerances = [0.06f, 0.2f];

    private readonly Workbench bench;
    private readonly Venue venue;
    private readonly CourseKind kind;
    private readonly Course course;
    private readonly Ground ground;
    private readonly Site site;

    private CourseMaker(Workbench bench, Venue venue, CourseKind kind)
    {
        this.bench = bench;
        this.venue = venue;
        this.kind = kind;
        // The kind must be set before the ground is made, because IsStrip reads it to choose the
        // plot.
        course = venue.CourseOf(kind);
        ground = new Ground(IsStrip ? Grounds.Strip : Grounds.Arena, Spacing);
        site = new Site(bench, kind.ToString(), venue, ground);
    }

    private bool IsStrip => Grounds.PlotOf(kind) == Plot.Strip;
    /// <summary>
    /// A mud bog counts as a race too.
    /// </summary>
    private bool IsRace => kind != CourseKind.Freestyle;

    /// <exception cref="InvalidOperationException">The course breaks a rule.</exception>
    public static void Make(Workbench bench, Venue venue, CourseKind kind)
    {
        var maker = new CourseMaker(bench, venue, kind);
        maker.Dig();
        maker.PlaceCameras();
        maker.Dress();
        maker.ClearTheView();
        maker.LayLines();
        maker.DrawGround();
        maker.site.Finish();
    }

    /// <summary>
    /// Metres beyond the wall, negative inside it: a result of -5 means 5 metres of room.
    /// </summary>
    private float Outside(Vector2 place) =>
        IsStrip ? Grounds.OutsideStrip(place) : Grounds.OutsideArena(place, venue.CornerRadius);

    private void Dig()
    {
        float rut = venue.Soil.RutDepth;
        ground.All(
            (Vector2 place, ref GroundSpot spot) =>
            {
                float outside = site.Outside(place);
                // Land goes first because the unevenness is added to the height it leaves. Beyond
                // the wall that height stays as it is.
                venue.Land(place, outside, ref spot);
                if (outside < 0f)
                    spot.Height +=
                        (Lie.Noise(place, 26f, 3f) * 3f + Lie.Noise(place, 3f, layers: 1))
                        * rut
                        * Lie.Between(0f, -6f, outside);
            }
        );
        // Old marks come before the lanes, so that tracks, obstacles and banks are shaped over
        // them.
        if (!IsStrip)
            WheelMarks(IsRace ? 5 : 12);
        foreach (var lane in course.Lanes)
            ground.Track(
                lane.Way.Path(0f, lane.Way.Length, lane.Right),
                Course.HalfLane,
                rut,
                lane.Right + venue.Number
            );
        foreach (var (obstacle, start, halfWidth) in course.Obstacles)
            obstacle.Dig?.Invoke(ground, start, halfWidth);
        // A bank rises on the outside of its bend, so its side is opposite in sign to the turn.
        // The callback gets distances from the start of the leg, hence leg.From is added, and it
        // flips Outside into the metres left before the wall.
        foreach (var way in course.Ways)
        foreach (var leg in way.Legs.Where(leg => leg.Bank > 0f))
            ground.Bank(
                way.Path(leg.From, leg.To),
                course.HalfWidth,
                leg.Bank,
                outwards: -MathF.Sign(leg.Turn),
                toWall: (along, right) => -Outside(leg.At(leg.From + along).At(0f, right).Place)
            );
        foreach (var lane in course.Lanes)
            lane.DigBogs(ground);
        ground.Weather();
    }

    // Makes the marks of earlier trucks and of the diggers.
    private void WheelMarks(int count)
    {
        for (int i = 0; i < count; i++)
        {
            float from = site.Random.Next(0f, 360f),
                radius = site.Random.Next(9f, 30f);
            // Keeps the whole arc at least 4 metres short of ArenaHalf: with a radius of 30, the
            // centre lies at most ArenaHalf - 34 from the middle.
            Vector2 centre = site.Random.InsideCircle() * (Grounds.ArenaHalf - radius - 4f);
            ground.WheelMarks(
                GroundPath.Arc(centre, radius, from, from + site.Random.Next(90f, 200f)),
                venue.Soil.RutDepth
            );
        }
    }

    private void LayLines()
    {
        LineKind lineKind = kind switch
        {
            CourseKind.Freestyle => LineKind.Freestyle,
            CourseKind.MudBog => LineKind.MudBogging,
            _ => LineKind.Drag,
        };
        // Faults are gathered, not thrown one by one, so that one message can name several. The
        // gaps are judged from the blocks placed so far, so this must run after Dress.
        List<string> faults =
        [
            .. CourseRules.Faults(course, IsRace, Outside),
            .. CourseRules.NarrowGaps([.. site.Plan.Blocks], Outside),
        ];
        foreach (var lane in course.Lanes)
        {
            var line = lane.Layout(lineKind).LayOn(ground);
            Pose start = lane.At(0f);
            // Of two places 11 metres behind the start and 9 to either side, takes the one deeper
            // inside the wall: -12 wins over -3.
            line.Opening = View(
                "Start",
                ((Pose[])[start.At(-11f, -9f), start.At(-11f, 9f)]).MinBy(pose => Outside(pose.Place)),
                3f,
                start,
                2f
            );
            // Each split gets two views, just outside either edge of the lane, aimed at a point 10
            // metres before it.
            if (lineKind == LineKind.Drag)
                line.Posts =
                [
                    .. lane
                        .Splits.Select(lane.At)
                        .SelectMany(split =>
                            ((float[])[-1f, 1f])
                                .Select(side => split.At(0f, side * (Course.HalfLane + 0.4f)))
                                .Select(post => View("Post", post, 0f, post.At(-10f), 0f))
                        ),
                ];
            faults.AddRange(LineRules.Faults(line, ground, site.Plan.Blocks));
            site.Plan.Lines.Add(line);
        }
        if (faults.Count > 0)
            throw new InvalidOperationException(
                $"The course breaks the rules: {string.Join("; ", faults.Distinct().Take(6))}."
            );
    }

    // Called last, so that the ground gets the shade of everything that stands on it.
    private void DrawGround()
    {
        const int PixelsPerCell = 2;
        bench.AddData(kind + LevelBuilder.RoughHeights, ground.RoughHeights());
        bench.AddData(kind + LevelBuilder.DirtColors, GroundPictures.Dirt(venue, ground));
        bench.AddHeightMap(kind + LevelBuilder.GroundHeights, ground.Heights());

        string tint = site.PaintGround(ground.Columns * PixelsPerCell, ground.Rows * PixelsPerCell);
        // ToArray builds the coarse forms now, before Roughen changes the ground they are made
        // from.
        var coarse = GroundMesher.Build(ground, TileCells, coarseTolerances, Skirt).ToArray();
        ground.Roughen(venue.Soil.Softness);
        // Zip pairs the patches by position, so both builds need the same tile size to yield them
        // in the same order.
        foreach (
            var ((patch, fine), (_, forms)) in GroundMesher.Build(ground, TileCells, [FineTolerance], Skirt).Zip(coarse)
        )
            if (patch == 0)
                site.Draw(tint, [.. fine, .. forms]).Kind = PieceKind.Ground;
            else
            {
                // Mud gets a soft mesh of its own and only the last, loosest of the coarse forms.
                var mud = site.Draw(tint, GroundMesher.Soft(ground, patch), forms[^1]);
                mud.Kind = PieceKind.Mud;
                mud.CastsShadows = false;
            }
    }
}
