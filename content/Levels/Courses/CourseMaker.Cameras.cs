/*
 * Chooses the camera views of a course: the gate, the fly-by before the start, and the television
 * cameras round the track. PlaceCameras writes them into the site's plan and reserves ground in
 * front of them. ClearTheView has to come later, when everything stands, because it hands the
 * television cameras to a TelevisionCrew together with the sightlines past the finished scenery.
 * TrucksAllOver tells the crew where trucks may be, on the ground or on a deck, and how much each
 * place counts.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

internal sealed partial class CourseMaker
{
    private const float TelevisionEvery = 36f; // metres

    private void PlaceCameras()
    {
        // The last way of a mirrored course is the one that was drawn, in the east half; the
        // fly-by follows it alone, but starts from the leftmost lane.
        Way way = course.Ways[^1];
        Pose start = course.Lanes[0].At(0f);
        var (from, aim) = venue.Showpiece;
        // Changes a local copy; the venue's Showpiece keeps its height above the ground.
        from.Y += site.At(from.XZ()).Y;
        site.Plan.Gate = IsStrip
            ? View("Gate", way.At(-12f).At(0f, 9f), 6f, way.At(60f), 5f)
            : new LevelPlan.View("Gate", from, aim);
        // Reserves the first part of the line of sight, up to 60 per cent, so the landmark at its
        // end isn't affected.
        foreach (float share in Way.Marks(0f, 0.6f, 0.15f))
            ground.Take(Vector2.Lerp(from.XZ(), aim.XZ(), share), 12f);
        ground.Take(start.At(-6f).Place, 13f);
        // Cameras take their number from the list's count, so with two passes the trackside
        // cameras of all ways come first and those behind banks follow.
        foreach (var each in course.Ways)
            Television(each);
        foreach (var each in course.Ways)
            TelevisionBehindBanks(each);

        // The landmark, the whole course from above, its longest obstacle, and down to the truck.
        Way.Leg best = way.Legs.MaxBy(leg => leg.Obstacle?.Length ?? leg.Length * 0.01f)!;
        // The cross product with the vertical is level and square to the view. The first shot thus
        // slides 8 m sideways, from one side of the showpiece's viewpoint to the other, while its
        // aim stays fixed.
        Vector3 aside = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, aim - from)) * 4f;
        Pose above = IsStrip ? way.At(way.FinishAt - 150f) : new Pose(0f, -74f, 0f);
        foreach (float ahead in Way.Marks(-8f, 20f, 7f))
            ground.Take(best.Start.At(ahead).Place, 12f); // nothing grows before the lens
        // Each shot moves from its first view to its second. The third follows the leg with the
        // longest obstacle; a leg without one counts only a hundredth of its length, so 200 m of
        // bare track weigh as much as a 2 m obstacle.
        site.Plan.FlyBy =
        [
            new(
                new("Fly-by 1", from - aside + Vector3.UnitY, aim),
                new("Fly-by 1 end", from + aside + Vector3.UnitY * 4f, aim),
                seconds: 3f,
                lens: 44f
            ),
            new(
                View("Fly-by 2", above.At(0f, 13f), 30f, above.At(75f), 0f),
                View("Fly-by 2 end", above.At(14f, -13f), 25f, above.At(95f), 0f),
                3.5f,
                52f
            ),
            new(
                View("Fly-by 3", best.Start.At(-5f, 3f), 4f, best.Start.At(25f), 2f),
                View("Fly-by 3 end", best.Start.At(8f, -2f), 8f, best.Start.At(50f), 0f),
                3f,
                52f
            ),
            new(
                View("Fly-by 4", start.At(14f, -4f), 3.6f, start, 2.2f),
                View("Fly-by 4 end", start.At(7.5f, -5.5f), 1.2f, start, 2f),
                3f,
                40f
            ),
        ];
    }

    // The camera nearest to a truck films it. Each stands just off the track: inside a bend, and elsewhere on the side
    // that has more room.
    private void Television(Way way)
    {
        // Clears all lanes: 5.5 + 2.5 = 8 m from the middle of a single lane, and 14.5 m from the
        // middle of two abreast.
        float off = course.HalfWidth + 2.5f;
        foreach (float along in Way.Marks(12f, way.Length - 6f, TelevisionEvery))
        {
            Pose pose = way.At(along);
            float turn = way.LegAt(along).Turn;
            // A positive turn is to the right, and so is a positive side. Outside is negative
            // within the arena, so the smaller value has more room; on a tie the camera goes left.
            float side =
                turn != 0f ? MathF.Sign(turn)
                : Outside(pose.At(0f, off).Place) < Outside(pose.At(0f, -off).Place) ? 1f
                : -1f;
            Pose place = pose.At(0f, side * off);
            // The highest track within 18 m either way, measured from the camera's own foot, so
            // that a crest doesn't hide the trucks. With a crest 3 m up the camera stands at 5.4
            // m; where the track lies lower it keeps 2.4 m.
            float highest =
                Way.Marks(-18f, 18f, 2f).Max(ahead => site.At(pose.At(ahead).Place).Y) - site.At(place.Place).Y;
            site.Plan.Television.Add(
                View(
                    FormattableString.Invariant($"TV {site.Plan.Television.Count + 1}"),
                    place,
                    MathF.Max(highest, 0f) + 2.4f,
                    pose,
                    2f
                )
            );
            ground.Take(place.Place, 4f);
        }
    }

    // A truck that flies off a high bank comes down where no other camera sees it. These look over the bank from beside
    // the wall.
    private void TelevisionBehindBanks(Way way)
    {
        const float High = 2f,
            BankSlope = 0.9f,
            Above = 5.5f,
            FromWall = 1.5f,
            Apart = 26f; // metres
        // Starting and ending about 8.7 m inside the bend keeps these cameras off its ends, where
        // the track joins the next leg.
        foreach (var bend in way.Legs.Where(leg => leg.Bank >= High))
        foreach (float along in Way.Marks(bend.From + Apart / 3f, bend.To - Apart / 3f, Apart))
        {
            Pose pose = bend.At(along);
            // Outwards is the side away from the turn. The full distance allows for the bank's
            // outer slope and 5 m more: with a bank of 5 m on a single lane, beside is 8.5 and
            // behind about 19.1.
            float outwards = -MathF.Sign(bend.Turn),
                beside = course.HalfWidth + 3f,
                behind = beside + bend.Bank / BankSlope + 5f;
            // Steps outwards by half a metre and tests the next position before taking it, so no
            // step brings the camera closer to the wall than 1.5 m. Without room it stays beside
            // the track.
            while (beside < behind && Outside(pose.At(0f, outwards * (beside + 0.5f)).Place) < -FromWall)
                beside += 0.5f;
            // The height is bank plus 5.5 m from level zero, not from the ground at the camera's
            // place as in View.
            site.Plan.Television.Add(
                new(
                    FormattableString.Invariant($"TV {site.Plan.Television.Count + 1}"),
                    pose.At(0f, outwards * beside).Place.MapXZ() + Vector3.UnitY * (bend.Bank + Above),
                    site.At(pose.Place)
                )
            );
        }
    }

    // Called once everything stands.
    private void ClearTheView()
    {
        const float FromLane = Course.HalfLane + 2f,
            FromWall = 1.5f; // metres
        GroundPath[] lanes = [.. course.Lanes.Select(lane => lane.Way.Path(0f, lane.Way.Length, lane.Right))];
        new TelevisionCrew(ground, new Sightlines(ground, site.Things), [.. TrucksAllOver()], IsOffTrack).Place(
            site.Plan.Television
        );

        // A camera may stand only where both hold: more than 1.5 m inside the wall, and more than
        // 7.5 m from the middle of every lane.
        bool IsOffTrack(Vector2 place) =>
            Outside(place) < -FromWall && lanes.All(lane => MathF.Abs(lane.Locate(place).Side) > FromLane);
    }

    // Places where trucks may be: above all along the lanes, and in an open arena everywhere.
    private IEnumerable<TelevisionCrew.Subject> TrucksAllOver()
    {
        const float Apart = 5f,
            ApartInLane = 2f; // metres
        // Only decks that can be driven on count, and they are picked out once because Foot
        // searches them for every place.
        LevelPlan.Block[] decks = [.. site.Plan.Blocks.Where(block => block.IsDriven)];
        foreach (var lane in course.Lanes)
        foreach (float along in Way.Marks(0f, lane.Way.Length, ApartInLane))
            yield return new(Foot(lane.At(along).Place), Weight: 3f);
        // In a race trucks keep to the lanes, so the scattered places are left out.
        if (IsRace)
            yield break;
        // The seed is the venue's number, so the same places come out each time.
        foreach (
            Vector2 place in Scatter.Over(Grounds.Arena, Apart, new SeededRandom(venue.Number), place =>
                Outside(place) < -2f ? 1f : 0f
            )
        )
            yield return new(Foot(place), Weight: 1f);

        // Takes the highest surface at a place, so a truck on a ramp is sought on top of it. The
        // ground is always among the candidates, and decks that don't reach the place lose with
        // their lowest possible height.
        Vector3 Foot(Vector2 place) =>
            decks.Select(deck => OnTop(deck, place)).Append(site.At(place)).MaxBy(foot => foot.Y);
    }

    /// <summary>Returns the point on top of a deck, or one far below if the deck doesn't reach this place.</summary>
    private static Vector3 OnTop(LevelPlan.Block deck, Vector2 place)
    {
        Vector3 up = deck.Rotation.Rotate(Vector3.UnitY),
            top = deck.Position + up * (deck.Size.Y / 2f);
        // Solves the plane of the deck's top for the height above this place, which needs a deck
        // that isn't upright. With up = (0, 0.8, -0.6), a place 2 m further along z lies 2 * 0.6 /
        // 0.8 = 1.5 m higher.
        Vector3 point = new(place.X, top.Y - Vector2.Dot(place - top.XZ(), up.XZ()) / up.Y, place.Y);
        // Turns the offset into the deck's own axes and doubles it, to compare it with full sizes:
        // on a deck 9.5 m wide, 4 m from the middle gives 8 and hits, 5 m gives 10 and misses.
        Vector3 fromMiddle = Vector3.Abs(Quaternion.Inverse(deck.Rotation).Rotate(point - top)) * 2f;
        return fromMiddle.X < deck.Size.X && fromMiddle.Z < deck.Size.Z ? point : point.SetY(float.MinValue);
    }

    /// <summary>Both heights count from the ground.</summary>
    private LevelPlan.View View(string name, Pose from, float height, Pose aim, float aimHeight) =>
        new(name, site.At(from.Place) + Vector3.UnitY * height, site.At(aim.Place) + Vector3.UnitY * aimHeight);
}
