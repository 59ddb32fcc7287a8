/*
 * Loads the courses of each venue and checks that trucks, cameras and events can work with them.
 * Most tests run once per venue, by name. EveryCourseOffersWhatItsEventNeeds takes the events in
 * turn: Check loads an event's scene, runs the checks common to all of them and returns the racing
 * lines, and CheckRace adds those for two lanes. Both leave their scene loaded, and what follows a
 * call examines that scene, so the order of calls matters. Other tests drive trucks over the
 * courses, or examine a venue's things without loading a scene.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Loads the scene of every event, and checks it for what the events take for granted.</summary>
public sealed class CourseTests : GameTest
{
    /// <summary>
    /// What blocks a truck or a view in the checks below: the ground's layer and that of ordinary
    /// things. The arena's outer barrier is on another layer and is tested by itself.
    /// </summary>
    private static readonly int solid = LayerTable.Mask(LayerTable.T4m, LayerTable.Default);

    public static TheoryData<string> VenueNames => [.. AllVenues.List.Select(venue => venue.Name)];

    [Theory]
    [MemberData(nameof(VenueNames))]
    public void EveryCourseOffersWhatItsEventNeeds(string name)
    {
        // Level and venue are tied together by name only, and Single fails if a name is missing or
        // used twice.
        LevelInfo level = Info.ByType<LevelInfo>().Single(info => info.Name == name);
        foreach (string picture in (string[])[level.Logo, level.Image, level.Image + "_circuit", level.Image + " Icon"])
            Assert.NotNull(AssetStore.Load<Sprite>(picture));
        string photo = VenueArt.PhotoFile(AllVenues.List.Single(venue => venue.Name == name));
        Assert.True(
            System.IO.File.Exists(IOPath.Combine(AppContext.BaseDirectory, "content", photo)),
            $"look \"Photos/{name}\" content takes its photo."
        );

        // Leaves the freestyle scene loaded. Everything down to the practice check looks at it, so
        // this must stay ahead of the races, which load other scenes.
        Check<FreestyleLevelSpawn>(level.ToSingleEventInfo<FreestyleEventInfo>().Scene, lanes: 1);
        Way wall = Grounds.ArenaWall(AllVenues.List.Single(venue => venue.Name == name).CornerRadius);
        // Goes along the wall metre by metre. At each mark, a line at bumper height from 0.5 m to
        // 5 m off the wall must meet nothing on the default layer.
        foreach (float along in Way.Marks(0f, wall.Length, 1f)) // a truck that follows the wall gets through everywhere
        {
            Pose place = wall.At(along);
            Assert.False(
                PhysicsWorld.Linecast(
                    Above(place.At(0f, -0.5f)),
                    Above(place.At(0f, -5f)),
                    out _,
                    1 << LayerTable.Default
                ),
                $"{name}: there is too little room beside the wall at {place}."
            );
        }
        Assert.True(SceneObject.FindAll<Destructable>().Count() >= 5, "There is too little to smash.");
        Assert.All(SceneObject.FindAll<DestructableCone>(), cone => Assert.Equal("Cone", cone.Name));
        // Practice shares the freestyle scene, which is still the active one here.
        Assert.Equal(SceneList.Active.Name, level.ToSingleEventInfo<PracticeEventInfo>().Scene);

        CheckRace(level.ToSingleEventInfo<DragEventInfo>());
        // The quarter mile comes after the drag race because its strip is needed below: the wall
        // and mud checks measure the scene that was loaded last.
        RacingLine strip = CheckRace(level.ToSingleEventInfo<QuarterMileEventInfo>());
        // A quarter of a mile is about 402.3 m.
        Assert.InRange(MetresToFinish(strip), 400f, 410f);
        Vector3 start = strip.Nodes[0].position;
        // Compares two ways down the strip: along the racing line, and along the same points with
        // the sideways position held at the start's. If the racing line has 30 m of mud, going
        // straight must meet more than 70 m.
        float round = MetresOfMud(strip.InterpolatedPoints.Select(point => point.Position)),
            straight = MetresOfMud(strip.InterpolatedPoints.Select(point => point.Position with { X = start.X }));
        foreach (float side in (float[])[-1f, 1f]) // a truck that slides along a wall meets nothing that sticks out of it
        {
            // The line runs 15 cm off the wall at a height of 1.8 m, from the start to 1 m before
            // the arena's end.
            Vector3 beside = new(side * (Grounds.StripHalf - 0.15f), 1.8f, start.Z);
            Assert.False(
                PhysicsWorld.Linecast(beside, beside with { Z = Grounds.ArenaHalf - 1f }, out _, solid),
                $"{name}: the wall has a step."
            );
        }
        // Otherwise the throttle alone would decide.
        Assert.True(
            round > 25f && straight > round + 40f,
            $"{name}: {round} m of mud for who steers, and {straight} m for who doesn't."
        );

        var bog = level.ToSingleEventInfo<MudBoggingEventInfo>();
        RacingLine line = Check<MudBoggingLevelSpawn>(bog.Scene, lanes: 1)[0];
        // Mud must cover between 30 and 90 percent of the track length that the event states, so
        // there is some firm ground as well.
        Assert.InRange(
            MetresOfMud(line.InterpolatedPoints.Select(point => point.Position)) / bog.TrackLength,
            0.3f,
            0.9f
        );
    }

    /// <summary>Scenery is only for show: trucks and cameras would get into whatever reached in over a wall.</summary>
    [Theory]
    [MemberData(nameof(VenueNames))]
    public void SceneryStaysBehindTheWalls(string name)
    {
        const float Overhead = 14f; // metres: from there on, cranes and bridges may reach over the walls
        Venue venue = AllVenues.List.Single(venue => venue.Name == name);
        // Builds the venue's land directly, as making the content does, so that single things can
        // be examined before they become a scene.
        var site = new Site(new Workbench(AppContext.BaseDirectory), "Land", venue, new Ground(Grounds.Land, 4f));
        venue.Build(site);
        // Every corner of every mesh is moved to its place on the site. One fails if it is lower
        // than 14 m and lies inside the walls, where Outside is negative.
        Assert.DoesNotContain(
            site.Things.Where(thing => thing.Mesh.Name != "Beam") // of light
                .SelectMany(thing => thing.Mesh.Positions.Select(point => Vector3.Transform(point, thing.Place))),
            point => point.Y < Overhead && site.Outside(point.XZ()) < 0f
        );
    }

    /// <summary>
    /// The box round a thing stops trucks. If the thing lay askew in it, they would be stopped on open ground.
    /// </summary>
    [Theory]
    [MemberData(nameof(VenueNames))]
    public void NothingStopsTrucksFarFromWhatTheySee(string name)
    {
        const float Furthest = 3f; // metres
        Venue venue = AllVenues.List.Single(venue => venue.Name == name);
        // Things with a trunk or a heap are left out, and only those whose whole box counts
        // remain.
        foreach (
            var (prop, _) in venue.Furnish().Append(venue.Curio()).Where(thing => thing is { Trunk: 0f, Heap: null })
        )
        {
            Vector2[] drawn = Array.ConvertAll(prop.Joined.Positions, point => point.XZ());
            // Each corner of the box, seen from above, needs a drawn point within 3 m. A thin beam
            // 10 m long lying at 45 degrees would have a box about 7 m square, with two corners 7
            // m from its nearest end, and fail.
            Assert.All(Site.FootprintOf(prop.Bounds, default).Corners, corner =>
                Assert.InRange(drawn.Min(point => Vector2.Distance(point, corner)), 0f, Furthest)
            );
        }
    }

    [Theory]
    [MemberData(nameof(VenueNames))]
    public void EachStepOfGrassShowsMore(string name)
    {
        const float Sight = 200f; // metres
        const int FewTufts = 500; // triangles; some venues have no more
        CourseDrive.Load(name);
        // Grass is judged from where the player starts, so the scene must be loaded before.
        Vector3 start = Entity.First<TrackSpawn>()!.Spawn.Position;
        var grass = SceneObject.FindFirst<GrassManager>()!;
        // Low density differs from medium by how far grass is seen.
        Check([GrassDensity.None, GrassDensity.Medium, GrassDensity.High, GrassDensity.Full], grass.SetDensity, grass);

        // Sets one step after the other and counts the grass triangles in sight after each. No
        // frame runs in between, so a new density must take effect within the call that sets it.
        void Check<T>(T[] steps, Action<T> set, Component manager)
        {
            int[] triangles = Array.ConvertAll(steps, step =>
            {
                set(step);
                return manager.GetComponentsInChildren<MeshRenderer>().Where(IsInSight).Sum(TrianglesOf);
            });
            // Each step must show over 5 percent more than the one before: after 1000 triangles,
            // 1050 are not enough. Where even the fullest step has fewer than 500, the comparison
            // is skipped. The steps must be given from sparse to dense.
            Assert.True(
                triangles[^1] < FewTufts || triangles.Zip(triangles[1..]).All(pair => pair.First * 1.05f < pair.Second),
                $"{typeof(T).Name}: {string.Join(", ", triangles)}"
            );
        }

        // Measures to the near side of a sphere round the part, not to its middle: a part 210 m
        // away with a diagonal of 30 m begins at 195 m and counts.
        bool IsInSight(MeshRenderer part) =>
            part.Enabled && Vector3.Distance(part.Bounds.Center, start) - part.Bounds.Size.Length() / 2f < Sight;

        static int TrianglesOf(MeshRenderer part) => part.GetComponent<MeshHolder>()!.SharedMesh!.Triangles.Length / 3;
    }

    /// <summary>The first three venues are for the truck that a player starts with.</summary>
    [Theory]
    [MemberData(nameof(VenueNames))]
    public void ATruckGetsRoundEveryCourse(string name)
    {
        // The venue's place in the list decides which truck must manage it: places 0 to 2 get the
        // starter's, the rest a middling one.
        var (place, venue) = AllVenues.List.Index().Single(entry => entry.Item.Name == name);
        Assert.All(Enum.GetValues<CourseKind>(), kind =>
        {
            // The scene comes first, because the drive puts its truck into whatever is loaded.
            CourseDrive.Load(venue.SceneOf(kind));
            var drive = new CourseDrive(place < 3 ? TestTrucks.Starter() : TestTrucks.Middling());
            drive.SkipTo(1f);
            Assert.False(
                drive.IsStuck,
                $"{venue.SceneOf(kind)}: stuck at {drive.Truck.Placement.Position}, up {drive.Truck.Placement.Up.Y}."
            );
        });
    }

    /// <summary>
    /// New players often miss it by a little. Neither what stands in the gap behind it nor its own side must catch them.
    /// </summary>
    [Theory]
    [InlineData("Homestead", -8.5f, 65f)]
    [InlineData("Homestead", 8.5f, 65f)]
    [InlineData("Fairground", -9.5f, 70f)]
    [InlineData("Fairground", 9.5f, 70f)]
    [InlineData("Saltline", -12f, 85f)]
    [InlineData("Saltline", 12f, 85f)]
    [InlineData("Old Quarry", -6.1f, 45f)]
    public void ATruckThatMissesTheFirstRampDrivesPastIt(string scene, float right, float metresFromStart)
    {
        CourseDrive.Load(scene);
        Placement start = Entity.First<TrackSpawn>()!.Spawn;
        // The truck starts level with the usual spawn but moved sideways, negative to the left,
        // and keeps its heading.
        VehicleTruck truck = TestTrucks.Make(
            TestTrucks.Starter(),
            start.Position + start.Right * right,
            start.EulerAngles.Y
        );
        // Full throttle and no steering, so anything that sticks out into its way holds it up.
        truck.Hold(throttle: 1f);
        EngineLoop.Advance(9f);
        // Only progress along the start's direction counts, not drift to the side. For 65 m in 9
        // s, the truck must average about 7 m/s, which it can't if something catches it.
        Assert.InRange(Vector3.Dot(truck.Placement.Position - start.Position, start.Forward), metresFromStart, 200f);
    }

    /// <summary>Only its body is solid: trucks and cameras would go through a tail fin.</summary>
    [Fact]
    public void NothingSticksUpFromTheAirlinerThatTrucksDriveOver()
    {
        CourseDrive.Load("Saltline");
        Placement start = Entity.First<TrackSpawn>()!.Spawn;
        // Mesh points go to world space and from there into the start's own space, where X is
        // sideways and Z ahead. None may lie 4 to 12 m up, 70 to 90 m ahead and 10 to 18 m to
        // either side.
        Assert.DoesNotContain(
            SceneObject
                .FindAll<MeshHolder>()
                .SelectMany(holder => holder.SharedMesh!.Positions.Select(holder.Placement.Point))
                .Select(start.InversePoint),
            point => point is { Y: > 4f and < 12f, Z: > 70f and < 90f } && MathF.Abs(point.X) is > 10f and < 18f
        );
    }

    [Fact]
    public void UnloadingALevelFreesItsMeshes()
    {
        CourseDrive.Load("Homestead");
        // The meshes are noted while their level is loaded, since nothing in the scene leads to
        // them later.
        Mesh[] meshes =
        [
            .. SceneObject
                .FindAll<LevelGroup>()
                .Where(group => group.Name.EndsWith("Tint", StringComparison.Ordinal))
                .Select(group => group.GetComponent<MeshHolder>()!.SharedMesh!),
        ];
        // Loading the same scene again unloads the first copy, and the short advance gives the
        // engine time to destroy what belonged to it.
        CourseDrive.Load("Homestead");
        EngineLoop.Advance(0.1f);
        // Without this, the next check would pass on an empty list, for instance after the groups
        // were renamed.
        Assert.NotEmpty(meshes);
        Assert.DoesNotContain(meshes, mesh => mesh.Exists());
        // The opposite mistake: freeing must not touch meshes that the newly loaded level uses.
        Assert.All(SceneObject.FindAll<MeshHolder>(), holder => Assert.True(holder.SharedMesh.Exists()));
    }

    /// <summary>
    /// Turns a place on the map into a point 1.5 m high; the map's second coordinate becomes Z.
    /// </summary>
    private static Vector3 Above(Pose place) => new(place.Place.X, 1.5f, place.Place.Y);

    /// <summary>
    /// Checks a race with two lanes and returns the first, leaving the scene loaded. The lanes may
    /// differ by 1.5 m at most, or one driver would have the shorter way.
    /// </summary>
    private static RacingLine CheckRace(RaceEventInfo race)
    {
        RacingLine[] lanes = Check<DragLevelSpawn>(race.Scene, lanes: 2);
        Assert.InRange(MetresToFinish(lanes[0]) - MetresToFinish(lanes[1]), -1.5f, 1.5f);
        var lights = SceneObject.FindFirst<LevelDragSplits>()!;
        // The first lane found is taken to belong to the first track's lights, so the order of the
        // spawns in the scene matters.
        foreach (var (lane, posts) in lanes.Zip([lights.Track1Lights, lights.Track2Lights]))
        {
            Assert.Equal((race.SplitCount, race.SplitCount), (lane.SplitCount, posts.Length));
            // Splits and finish are paired with the posts in the order in which the line passes
            // them.
            foreach (var (node, pair) in lane.Nodes.Where(node => node.isSplit || node.isFinishLine).Zip(posts))
            {
                // Only strips, which run north, have racing lines beside the middle of the track.
                Vector2 middle = node.position.XZ() + Vector2.UnitX * ((node.rightDist - node.leftDist) / 2f);
                // The midpoint between the two posts must be within half a metre of the track's
                // middle. With 4 m to the left of the node and 8 m to the right, that middle lies
                // 2 m east of it.
                Assert.InRange(
                    Vector2.Distance(
                        middle,
                        (pair!.Left!.Placement.Position + pair.Right!.Placement.Position).XZ() / 2f
                    ),
                    0f,
                    0.5f
                );
            }
        }
        return lanes[0];
    }

    /// <summary>
    /// Loads a scene and checks what all events share: one level, one sun, clear camera pans, sound
    /// racing lines, a closed arena and things that stand still. It returns one line per lane, and
    /// the scene stays loaded for the caller.
    /// </summary>
    private static RacingLine[] Check<TSpawn>(string scene, int lanes)
        where TSpawn : TrackSpawn
    {
        CourseDrive.Load(scene);
        var level = Assert.Single(SceneObject.FindAll<Level>());
        Assert.Single(SceneObject.FindAll<SceneLight>(), light => light.Kind == LightKind.Sun);
        // Each pan before the event is tested as a straight line from its start to its end.
        foreach (var shot in Assert.Single(SceneObject.FindAll<CameraLevelPanInfo>()).ToMotions())
            Assert.False(
                PhysicsWorld.Linecast(shot.start.Position, shot.end.Position, out _, solid),
                $"{scene}: {shot.start.Name} hits something."
            );
        // IsType accepts no derived type, so each spawn in the scene must be exactly the one that
        // this event looks for.
        RacingLine[] lines = [.. SceneObject.FindAll<TrackSpawn>().Select(spawn => Assert.IsType<TSpawn>(spawn).Track)];
        Assert.Equal(lanes, lines.Length);
        foreach (var line in lines)
            CheckLine(scene, level, line);
        Assert.Equal([], PlacesOutOfSight(scene, level));

        // There must be no way out in any direction, and nothing may fall over or apart by itself.
        Vector3 start = lines[0].Nodes[0].position + Vector3.UnitY * 20f;
        // One ray per degree, from 20 m above the start, must meet the outer barrier within 600 m.
        // A gap narrower than the spacing of the rays could slip through.
        for (int heading = 0; heading < 360; heading++)
            Assert.True(
                PhysicsWorld.Raycast(
                    new Ray(start, GroundPath.Direction(heading).MapXZ()),
                    600f,
                    out _,
                    1 << LayerTable.IgnoreRaycast
                )
            );
        // Physics runs for two seconds so that badly placed things have time to tip or slide.
        // After that, a body may lean by about 25 degrees at most, and nothing may have broken
        // into debris.
        EngineLoop.Advance(2f);
        Assert.All(SceneObject.FindAll<PhysicsBody>(), body =>
            Assert.True(
                body.Velocity.Length() < 0.2f && body.Placement.Up.Y > 0.9f,
                $"{scene}: {body.Name} moves at {body.Placement.Position}."
            )
        );
        Assert.Empty(SceneObject.FindAll<Destructable.Debris>());
        return lines;
    }

    /// <summary>
    /// Checks a racing line sample by sample: it must follow the ground, be visible to television
    /// and offer enough places to put a truck back.
    /// </summary>
    private static void CheckLine(string scene, Level level, RacingLine line)
    {
        int hidden = 0;
        foreach (var point in line.InterpolatedPoints.Where(point => !point.InsideJump))
        {
            // The line stores heights of its own. If they strayed from the height map, trucks put
            // back on it would start in the ground or in the air. Samples inside jumps are left
            // out, since there the line leaves the ground.
            Assert.InRange(level.HeightMap.GetHeightAt(point.Position.XZ()) - point.WorldHeight, -0.35f, 0.35f);
            // The nearest camera is chosen by distance on the map, without its height, and then
            // looks at a point 2 m above the line, about where the truck's body is.
            var camera = level.TVCameras.MinBy(place => Vector3.Distance(place.Position.RemoveY(), point.Position))!;
            if (PhysicsWorld.Linecast(camera.Position, point.Position.SetY(point.WorldHeight + 2f), out _, solid))
                hidden++;
        }
        // One sample in twenty may be hidden: of 400, at most 20.
        Assert.True(
            hidden <= line.InterpolatedPoints.Length / 20,
            $"{scene}: television loses the truck at {hidden} samples."
        );
        Assert.True(line.InterpolatedPoints.Count(point => point.Respawnable) > line.InterpolatedPoints.Length / 4);
    }

    /// <summary>
    /// The places behind high banks where a truck that flies off them lands out of the television camera's sight.
    /// </summary>
    private static IEnumerable<Vector2> PlacesOutOfSight(string scene, Level level)
    {
        // The scene's name leads back to the venue and the kind of course, whose plan knows the
        // banks that the loaded scene doesn't.
        var (venue, kind) = AllVenues.Courses.Single(course => course.Venue.SceneOf(course.Kind) == scene);
        Course course = venue.CourseOf(kind);
        foreach (var bend in course.Ways.SelectMany(way => way.Legs).Where(leg => leg.Bank >= 3f))
        {
            // Taken at the middle of the bend, on its outer side. With a half width of 6 m and a
            // bank of 3 m, the place is 14 m from the middle of the track.
            Vector2 behind = bend.At((bend.From + bend.To) / 2f)
                .At(0f, -MathF.Sign(bend.Turn) * (course.HalfWidth + 5f + bend.Bank))
                .Place;
            // Places beyond the wall or within 2 m of it are skipped, as no truck can land there.
            if (Grounds.OutsideArena(behind, venue.CornerRadius) > -2f)
                continue;
            Vector3 truck = behind.MapXZ() + Vector3.UnitY * 2f;
            var camera = level.TVCameras.MinBy(place => Vector3.Distance(place.Position.RemoveY(), behind.MapXZ()))!;
            // The places are found only as the caller goes through them, so the scene must still
            // be loaded then.
            if (PhysicsWorld.Linecast(camera.Position, truck, out _, solid))
                yield return behind;
        }
    }

    /// <summary>
    /// Measured along the track, not straight. Single makes a line with no finish, or with two,
    /// fail here.
    /// </summary>
    private static float MetresToFinish(RacingLine line) =>
        line.GetTrackDistanceToPoint(line.Nodes.Single(node => node.isFinishLine).position);

    /// <summary>
    /// Adds up the steps that begin on mud. A ray from 30 m up finds the topmost solid surface at a
    /// step's first point, and that alone decides for the whole step: with points 2 m apart and
    /// three of them on mud, the result is 6 m. Mud under a bridge doesn't count.
    /// </summary>
    private static float MetresOfMud(IEnumerable<Vector3> way) =>
        way.Zip(way.Skip(1))
            .Where(step =>
                PhysicsWorld.Raycast(new Ray(step.First.SetY(30f), -Vector3.UnitY), 60f, out var hit, solid)
                && hit.Collider.GetComponent<Mud>().Exists()
            )
            .Sum(step => Vector3.Distance(step.First, step.Second));
}
