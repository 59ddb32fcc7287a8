using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

internal sealed partial class CourseMaker
{
    // The first gantry is high enough to be out of the picture at the start, where its sign would stand behind the
    // clock.
    private const float GantryHeight = 12f,
        FirstGantryHeight = 16f,
        MarkerEvery = 5f,
        BehindWall = 1.2f; // metres

    private void Dress()
    {
        if (IsStrip)
            FinishStraight();
        else
            site.Wall(Grounds.Gate());
        foreach (var (obstacle, start, halfWidth) in course.Obstacles)
            obstacle.Dress?.Invoke(site, start, halfWidth);
        Markers();
        if (IsRace)
        {
            Gantries(16f, FirstGantryHeight, Signs.Name(11f));
            Gantries(course.Ways[0].FinishAt, GantryHeight, Signs.Finish(11f));
            foreach (var lane in course.Lanes)
            {
                Paint(lane.At(3.6f), rows: 1);
                Paint(lane.At(lane.Way.FinishAt), rows: 3);
            }
            foreach (var way in course.Ways)
                Arrows(way);
        }
        else
            for (int i = 0; i < 8; i++)
                site.Put(
                    Breakables.Cone,
                    course.Lanes[0].At(4f + i / 2 * 5f).At(0f, (i % 2 * 2 - 1) * Course.HalfLane)
                );
        if (!IsStrip)
        {
            HighNets();
            Furnish();
            if (!IsRace)
                HideCurio();
            StrewTrifles(groups: IsRace ? 3 : 6);
        }
        Undergrowth();
    }

    // The strip's walls go on through the arena, and the crowd has come down to them.
    private void FinishStraight()
    {
        foreach (var wall in Grounds.StripWalls(-Grounds.ArenaHalf, Grounds.ArenaHalf))
            site.Wall(wall);
        float finish = course.Ways[0].At(course.Ways[0].FinishAt).Place.Y,
            start = course.Ways[0].At(0f).Place.Y;
        foreach (int side in (int[])[-1, 1])
        {
            site.Stand(new Pose(side * 20f, finish - 8f, 90f - side * 90f), 54f, 7, hasRoof: false);
            site.Stand(new Pose(side * 20f, start + 34f + side * 8f, 90f - side * 90f), 30f, 5, hasRoof: side > 0);
        }
    }

    // A truck that drives straight at a high bank flies off its top, and hits the fence far above its usual height.
    private void HighNets()
    {
        const float High = 3f,
            Thrown = 21f,
            Apart = 9f; // metres
        Vector2[] banks =
        [
            .. course
                .Ways.SelectMany(way => way.Legs)
                .Where(leg => leg.Bank >= High)
                .SelectMany(leg => Way.Marks(leg.From, leg.To, 5f).Select(along => leg.At(along).Place)),
        ];
        Prop net = ShowThings.HighNet(venue.Structure, venue.Badge, Apart);
        Way wall = Grounds.ArenaWall(venue.CornerRadius);
        for (float along = 0f; along < wall.Length - Apart; along += Apart)
        {
            Pose middle = wall.At(along + Apart / 2f);
            if (banks.Any(bank => Vector2.Distance(bank, middle.Place) < Thrown))
                site.Add(net, middle.At(-Apart / 2f, 0.3f), height: 0f);
        }
    }

    // Puts markers along both edges of a race, except at the pits where the event sets poles; in an open arena only
    // where the ground rises.
    private void Markers()
    {
        Prop[] markers = [venue.Marker(isOdd: false), venue.Marker(isOdd: true)];
        float edge = course.HalfWidth + 0.7f;
        float[] sides = course.Lanes[0].Right == 0f ? [-edge, edge] : [-edge, 0f, edge];
        foreach (var way in course.Ways)
        foreach (float side in sides)
        {
            int count = 0;
            foreach (float along in EvenlyBeside(way, side, IsStrip ? MarkerEvery * 2f : MarkerEvery))
            {
                Pose pose = way.At(along).At(0f, side);
                bool hasPoles = kind == CourseKind.MudBog && way.Bogs.Any(bog => along > bog.From && along < bog.To);
                float height = site.At(pose.Place).Y,
                    beyond = site.At(pose.At(0f, MathF.Sign(side) * 3f).Place).Y;
                bool isEdge = IsRace ? height > -0.25f : height > 0.4f && beyond < height + 0.8f;
                if (
                    isEdge
                    && !hasPoles
                    && !ground.At(pose.Place).IsCovered
                    && ground.NormalOver(pose.Place, 0.5f).Y > 0.75f
                )
                    site.AddLying(markers[count++ % 2], pose);
            }
        }
    }

    // The inside of a bend is shorter than the way itself.
    private static IEnumerable<float> EvenlyBeside(Way way, float right, float step)
    {
        for (
            float along = 0f;
            along < way.Length;
            along += step / (1f - right * MathF.Sign(way.LegAt(along).Turn) / way.LegAt(along).Radius)
        )
            yield return along;
    }

    // One gantry over both lanes where they run side by side, otherwise one over each. On a strip its posts stand
    // behind the walls, because trucks may pass anywhere between those.
    private void Gantries(float along, float height, Prop sign)
    {
        Pose first = course.Lanes[0].At(along),
            last = course.Lanes[^1].At(along);
        float apart = Vector2.Distance(first.Place, last.Place);
        if (apart < 24f)
            Gantry(first with { Place = (first.Place + last.Place) / 2f }, apart / 2f);
        else
            foreach (var lane in course.Lanes)
                Gantry(lane.At(along), 0f);

        void Gantry(Pose middle, float wider)
        {
            float half = IsStrip ? Grounds.StripHalf + BehindWall : Course.HalfLane + 3f + wider,
                left = Reach(middle, -1, half),
                right = Reach(middle, 1, half);
            site.Add(
                ShowThings.Gantry(left + right, height, venue.Structure, venue.Badge, sign),
                middle.At(0f, (right - left) / 2f).Turn(-90f),
                height: 0f
            );
            foreach (float side in (float[])[-left, right])
            {
                site.Block(middle.At(0f, side), new Vector3(1f, height, 1f));
                ground.Take(middle.At(0f, side).Place, 2f);
            }
        }

        // Where no truck would get through between a post and the wall, the post stands behind the wall.
        float Reach(Pose middle, int side, float reach)
        {
            if (Outside(middle.At(0f, side * reach).Place) is > -CourseRules.RoomBesidePost and < 0f)
                while (Outside(middle.At(0f, side * reach).Place) < BehindWall)
                    reach += 0.1f;
            return reach;
        }
    }

    // A white line, or chequers, across a lane.
    private void Paint(Pose middle, int rows)
    {
        const int Squares = 14;
        const float Size = Course.HalfLane * 2f / Squares;
        site.Drape(
            LevelMaterials.Concrete,
            middle.At(-Size * rows / 2f),
            Squares,
            rows,
            new Vector2(Size),
            above: 0.05f,
            (column, row) => Color.Hex(rows == 1 || (row + column) % 2 == 0 ? 0xD8D2C4u : 0x26221Fu)
        );
    }

    // Puts arrows on the outside of every bend that needs the brakes.
    private void Arrows(Way way)
    {
        foreach (var bend in way.Legs.Where(leg => MathF.Abs(leg.Turn) >= 60f))
        foreach (float along in Way.Marks(bend.From + bend.Length * 0.3f, bend.To - bend.Length * 0.2f, 13f))
        {
            Pose pose = way.At(along).At(0f, -MathF.Sign(bend.Turn) * (course.HalfWidth + 2.1f));
            bool isInTheWay = course.Lanes.Any(lane =>
                MathF.Abs(lane.Way.Path(0f, lane.Way.Length, lane.Right).Locate(pose.Place).Side) < Course.HalfLane + 1f
            );
            if (!isInTheWay && Outside(pose.Place) < -2f && ground.NormalOver(pose.Place, 0.8f).Y > 0.97f)
                site.Put(Breakables.Arrows, pose);
        }
    }

    // Jumps that stand by themselves have no track before and behind them that would keep things away.
    private bool IsInRunUp(Vector2 place, float radius) =>
        course.Obstacles.Any(stunt =>
            stunt.Obstacle.IsJump
            && Way.Marks(-45f, stunt.Obstacle.Length + 20f, 3f)
                .Any(along => Vector2.Distance(stunt.Start.At(along).Place, place) < radius + stunt.HalfWidth)
        );

    // Leaves room for a truck between any two things, and between them and the wall, so that no truck gets wedged.
    private void Furnish()
    {
        const float Deck = 4.2f;
        float room = IsRace ? 2.5f : 6f;
        Furniture[] choices = venue.Furnish();
        Vector2[] places =
        [
            .. Scatter
                .Over(Grounds.Arena, 5f, site.Random, _ => 1f)
                .OrderBy(place => place.Length() + site.Random.Next(0f, 70f)),
        ];
        int toPlace = IsRace ? 26 : 9;
        bool hasJudges = false;
        foreach (var place in places)
        {
            Furniture thing = hasJudges
                ? choices[toPlace % choices.Length]
                : new Furniture(ShowThings.JudgesTower(Deck, venue.Structure, venue.Badge));
            var (prop, trunk) = thing;
            float radius = trunk > 0f ? 3f : prop.Bounds.Size.XZ().Length() / 2f;
            if (toPlace == 0 || !HasRoom(place, radius))
                continue;
            var pose = new Pose(place, site.Random.Next(4) * 90f + site.Random.Next(-12f, 12f));
            Bounds box = trunk > 0f ? new Bounds(default, new Vector3(trunk)) : prop.Bounds;
            if (thing.Heap is null && !TryMakeRoom(ref pose, radius, box))
                continue;
            if (thing.Heap is { } heap)
                site.PutHeap(heap, pose);
            else if (trunk == 0f)
                site.AddSolid(prop, pose);
            else
            {
                site.Add(prop, pose);
                site.Block(pose, new Vector3(trunk, 8f, trunk));
                ground.Shade(pose.Place, new Vector2(trunk * 1.6f), pose.Heading);
            }
            if (!hasJudges)
                site.Spectator(pose.At(0.3f, -0.7f), site.At(pose.Place).Y + Deck);
            ground.Take(pose.Place, radius + 2.5f);
            hasJudges = true;
            toPlace--;
        }

        bool HasRoom(Vector2 place, float radius) =>
            Outside(place) <= -radius - 5f
            && ground.IsFree(place, radius + room)
            && (IsRace || !IsInRunUp(place, radius));

        // Moves something a little if a truck would get wedged beside it.
        bool TryMakeRoom(ref Pose pose, float radius, Bounds box)
        {
            const float Furthest = 6f;
            for (float distance = 0f; distance <= Furthest; distance++)
            for (float way = 0f; way < 360f; way += distance > 0f ? 45f : 360f)
            {
                Pose moved = pose with { Place = pose.Place + GroundPath.Direction(way) * distance };
                if (
                    !HasRoom(moved.Place, radius)
                    || !CourseRules.LeavesRoom(Site.FootprintOf(box, moved), site.Plan.Blocks, Outside)
                )
                    continue;
                pose = moved;
                return true;
            }
            return false;
        }
    }

    // Hides the curio as near to the wall and as far from the start as there is room. A truck must get through behind it,
    // also one that comes at an angle.
    private void HideCurio()
    {
        const float Behind = 6f; // metres
        Furniture thing = venue.Curio();
        Prop curio = thing.Prop;
        float radius = curio.Bounds.Size.XZ().Length() / 2f;
        Vector2 start = course.Lanes[0].At(0f).Place;
        Vector2[] places =
        [
            .. Scatter
                .Over(Grounds.Arena, 3f, new SeededRandom(venue.Number), _ => 1f)
                .Where(place =>
                    Outside(place) < -radius - Behind
                    && !IsInRunUp(place, radius)
                    && ground.IsFree(place, radius + 1.5f)
                    && CourseRules.LeavesRoom(
                        Site.FootprintOf(curio.Bounds, FacingMiddle(place)),
                        site.Plan.Blocks,
                        Outside
                    )
                ),
        ];
        if (places.Length == 0)
            throw new InvalidOperationException("There is no room for the course's hidden object.");
        Vector2 hidden = places.MaxBy(place => Vector2.Distance(place, start) + Outside(place) * 2f);
        if (thing.Heap is { } heap)
            site.PutHeap(heap, FacingMiddle(hidden));
        else
            site.AddSolid(curio, FacingMiddle(hidden));
        ground.Take(hidden, radius + 2f);

        static Pose FacingMiddle(Vector2 place) =>
            new(place, MathF.Atan2(-place.Y, place.X) / Numbers.DegreesToRadians);
    }

    private void StrewTrifles(int groups)
    {
        const float Apart = 1.3f,
            Room = 3.2f; // metres; ducks that touched each other would count as hit
        var random = new SeededRandom(venue.Number * 10 + (int)kind);
        foreach (var place in Scatter.Over(Grounds.Arena, 11f, random, _ => 1f).OrderBy(_ => random.NextFloat()))
        {
            if (groups == 0)
                return;
            if (
                Outside(place) > -Room - 2f
                || !ground.IsFree(place, Room)
                || ground.NormalOver(place, 1.5f).Y < 0.985f
                || IsInRunUp(place, Room)
            )
                continue;
            float turn = random.Next(0f, 360f);
            for (int i = 0; i < 3; i++)
                site.Put(
                    venue.Trifles[(groups + i) % venue.Trifles.Length],
                    new Pose(place + GroundPath.Direction(turn + i * 120f) * Apart, random.Next(0f, 360f))
                );
            ground.Take(place, Room);
            groups--;
        }
    }

    private void Undergrowth()
    {
        Soil soil = venue.Soil;
        ground.Puddles(soil.Puddles, venue.Number + (int)kind * 0.3f);
        Prop[] tufts =
        [
            .. Enumerable
                .Range(0, 8)
                .Select(i =>
                    Plants.Tuft(
                        i,
                        14,
                        0.3f + i % 4 * 0.09f,
                        0.7f,
                        soil.Grass * 0.9f,
                        (i % 4 == 1 ? soil.DryGrass : soil.Grass) * 1.45f,
                        0.035f
                    )
                ),
        ];
        // Medium density shows the first sowing, high density also the second, and full density all three. GrassManager
        // tells them apart by their origins: those of the second lie between four of the first, the others between two.
        Sow(tufts, apart: 1.9f, new Vector2(0.5f, 0.5f));
        StrewClods();
        Sow(tufts, apart: 2.7f, new Vector2(1f, 1f));
        Sow(tufts, apart: 2.7f, new Vector2(1f, 0.5f));
    }

    // Clods and stones lie where wheels and diggers threw them.
    private void StrewClods()
    {
        Soil soil = venue.Soil;
        Prop[] kinds = [.. Enumerable.Range(0, 6).Select(i => Rocks.Clod(i, soil.Loose * (0.82f + i * 0.04f)))];
        var clods = new Scenery(32f);
        foreach (
            var place in Scatter.Over(ground.Area, 1.5f, site.Random, place =>
                Outside(place) < 0f ? Stony(ground.At(place)) : 0f
            )
        )
            clods.Add(
                site.Any(kinds),
                site.At(place),
                site.Random.Next(0f, 360f),
                MathF.Pow(site.Random.NextFloat(), 3f) + 0.4f
            );
        site.Draw(clods, LayerTable.Vegetation, castsShadows: false);

        float Stony(GroundSpot spot) =>
            spot.Mud > 0f || spot.IsCovered
                ? 0f
                : spot.Loose * (1f - spot.Grass) * (spot.IsTaken ? 6f : 0.9f) * soil.RutDepth + spot.Thrown * 0.5f;
    }

    /// <param name="apart">Metres between tufts where grass is thickest.</param>
    /// <param name="origin">Where each patch has its origin, in shares of its length.</param>
    private void Sow(Prop[] tufts, float apart, Vector2 origin)
    {
        const float Length = 16f;
        var places = Scatter.Over(ground.Area, apart, site.Random, place =>
            ground.At(place) is { Shade: < 0.5f } spot && Outside(place) < 0f
                ? spot.Grass * 1.3f - 0.55f + Lie.Noise(place, 4f)
                : 0f
        );
        var sown = places.Select(place =>
            (place, form: site.Any(tufts), turn: site.Random.Next(0f, 360f), size: site.Random.Next(0.75f, 1.4f))
        );
        foreach (
            var patch in sown.GroupBy(tuft => (MathF.Floor(tuft.place.X / Length), MathF.Floor(tuft.place.Y / Length)))
        )
        {
            var grass = new Scenery(Length);
            foreach (var (place, form, turn, size) in patch)
                grass.Add(form, site.At(place), turn, size);
            var (material, forms) = grass.Meshes().Single();
            Vector3 middle = ((new Vector2(patch.Key.Item1, patch.Key.Item2) + origin) * Length).MapXZ();
            var piece = site.Draw(material, Mesh.Combine([(forms[0], Matrix4x4.CreateTranslation(-middle))]));
            piece.Kind = PieceKind.Grass;
            piece.Position = middle;
            piece.Layer = LayerTable.Vegetation;
            piece.CastsShadows = false;
        }
    }
}
