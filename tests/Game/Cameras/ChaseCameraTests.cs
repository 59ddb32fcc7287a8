/*
 * Drives trucks over a proving ground and checks where the chase, finish and television cameras
 * stand and look. Place builds the ground, a truck already under full throttle and a near or far
 * chase camera; tests for other cameras wrap their own in a new Cameras. Time then passes in fixed
 * frames, and distances and angles are checked in every frame or at the end. Angles are tested as
 * dot products of unit vectors, where 1 means that the camera looks straight at the target.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The camera that follows a truck, which players must not have to notice.</summary>
public sealed class ChaseCameraTests : GameTest
{
    [Theory]
    [InlineData(ProvingGround.Washboard, false, 0.02f)]
    [InlineData(ProvingGround.Washboard, true, 0.02f)]
    [InlineData(ProvingGround.Bumps, false, 0.08f)]
    [InlineData(ProvingGround.Bumps, true, 0.08f)]
    [InlineData(ProvingGround.Jump, false, 0.15f)] // a landing may be felt
    [InlineData(ProvingGround.Jump, true, 0.15f)]
    public void TheCameraKeepsTheTruckInViewWithoutJolting(float lane, bool isNear, float greatestJolt)
    {
        var (truck, cameras) = Place(lane, isNear);
        float height = cameras.position.Y,
            climb = 0f,
            jolt = 0f;
        for (int frame = 0; frame < 360; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            // The target is a point 1.5 m above the truck's position. A dot product of 0.94 below
            // lets it stray about 20 degrees from the middle of the picture.
            Vector3 place = cameras.position,
                way = truck.Placement.Position + Vector3.UnitY * 1.5f - place;
            Assert.True(place.Y > ProvingGround.HeightAt(place.X, place.Z) + 0.4f, "in the ground");
            Assert.InRange(way.Length(), 4f, 14f);
            Assert.True(Vector3.Dot(Vectors.Normalise(way), cameras.forward) > 0.94f, "out of view");
            // The jolt is the change in climb from one frame to the next, not the climb itself:
            // rising 0.05 m and then 0.08 m is a jolt of 0.03. A steady climb therefore costs
            // nothing. The first second is left out while the camera finds its place.
            float next = place.Y - height;
            if (frame > 60)
                jolt = MathF.Max(jolt, MathF.Abs(next - climb));
            (height, climb) = (place.Y, next);
        }
        Assert.InRange(jolt, 0f, greatestJolt);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCameraBehavesTheSameAtAnyFrameRate(bool isNear)
    {
        Vector3 slow = Drive(30);
        // The second run needs a fresh world, or it would begin with the first truck still in it.
        Restart();
        Assert.InRange(Vector3.Distance(slow, Drive(150)), 0f, 0.05f);

        Vector3 Drive(int framesASecond)
        {
            var (truck, cameras) = Place(ProvingGround.Flat, isNear);
            for (int frame = 0; frame < framesASecond * 5; frame++)
            {
                // Thresholds scale with the frame rate, so both runs last 5 seconds and begin to
                // steer after 3.
                truck.Controls.Steering = frame > framesASecond * 3 ? 0.7f : 0f;
                EngineLoop.Frame(1.0 / framesASecond);
            }
            // Measured relative to the truck, so that a small difference in how far the truck
            // itself has come does not count against the camera.
            return truck.Placement.InversePoint(cameras.position);
        }
    }

    [Theory]
    [InlineData(false, 0f)]
    [InlineData(true, 0f)]
    [InlineData(false, 50f)] // the fence runs beside the truck too
    public void TheCameraStaysInsideTheFence(bool isNear, float turn)
    {
        var (truck, cameras) = Place(ProvingGround.Flat, isNear);
        Vector3 start = truck.Placement.Position;
        Quaternion along = Rotations.Euler(0f, turn, 0f);
        var fence = new SceneObject("Fence") { Layer = LayerTable.IgnoreRaycast }.AddComponent<BoxCollider>();
        fence.Size = new Vector3(60f, 60f, 2f);
        fence.Placement.SetPose(start - along.Rotate(Vector3.UnitZ) * 5f, along); // its face is 4 m away
        for (int frame = 0; frame < 120; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            // In the fence's own space the face lies at 1, half its thickness, so the camera must
            // keep 0.4 m clear of it, whichever way the fence is turned.
            Assert.True(fence.Placement.InversePoint(cameras.position).Z > 1.4f);
            Vector3 way = truck.Placement.Position + Vector3.UnitY * 1.5f - cameras.position;
            Assert.True(Vector3.Dot(Vectors.Normalise(way), cameras.forward) > 0.88f, "out of view");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHeapBehindTheTruckDoesNotHideIt(bool isNear)
    {
        var (truck, cameras) = Place(ProvingGround.Flat, isNear);
        // Place leaves the throttle fully open. Here the truck has to stand still, so that the
        // heap lands where the camera will want to be.
        truck.Controls.Accelerator = 0f;
        EngineLoop.Advance(1f);
        var heap = TemplateStore.Make("Props/Bale stack");
        Vector3 place = cameras.position with { X = 1f, Y = 0f }; // else the camera would look out between two bales
        heap.Placement.SetPose(place, Rotations.Euler(0f, 90f, 0f));
        EngineLoop.Advance(2f);
        // If the heap had vanished, the clear line of sight below would prove nothing.
        Assert.True(heap.Active);
        // Only the heap's layer is tested, so the truck's own colliders cannot block the line.
        Vector3 middle = CameraFocus.Of(truck).Position;
        Assert.False(PhysicsWorld.Linecast(middle, cameras.position, out _, 1 << LayerTable.Destructable));
    }

    [Theory]
    [InlineData(false, 180f)]
    [InlineData(true, 180f)]
    [InlineData(false, 90f)]
    public void TheCameraCentresATruckLyingOnItsRoofOrSide(bool isNear, float roll)
    {
        var (truck, cameras) = Place(ProvingGround.Flat, isNear);
        truck.Controls.Accelerator = 0f;
        // Raised by 3 m so that the turned body does not end up in the ground. It stays there,
        // since the body is frozen next.
        truck.Placement.SetPose(truck.Placement.Position + Vector3.UnitY * 3f, Rotations.Euler(0f, 0f, roll));
        truck.rigidbody.Frozen = FrozenAxes.All; // or it might roll back onto its wheels
        for (int frame = 0; frame < 240; frame++)
            EngineLoop.Frame(1.0 / 60);
        Vector3 way = CameraFocus.Of(truck).Position - cameras.position;
        // 0.985 allows about 10 degrees off the middle, much stricter than for a moving truck,
        // because the camera has had 4 seconds to settle.
        Assert.True(
            Vector3.Dot(Vectors.Normalise(way), cameras.forward) > 0.985f,
            "It lies at the edge of the picture."
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFinishOrbitKeepsItsDistanceFromARollingTruck(bool isBeforeWall)
    {
        var (truck, _) = Place(ProvingGround.Flat, isNear: false);
        // At a speed of 15 the wall, 45 m ahead, is reached after about 3 of the 5 seconds, so the
        // orbit has to cope with a sudden stop.
        if (isBeforeWall)
            Abuse.Wall(truck.Placement.Position + Vector3.UnitZ * 45f, heading: 0f);
        truck.SetRolling(15f);
        var cameras = new Cameras(
            new FinishOrbit("Finish", CameraFocus.Of(truck), distance: 8f, groundHeight: 1f, speed: 20f)
        );
        for (int frame = 0; frame < 300; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            Vector3 way = CameraFocus.Of(truck).Position - cameras.position;
            Assert.InRange(way.Length(), 4f, 12f);
            Assert.True(Vector3.Dot(Vectors.Normalise(way), cameras.forward) > 0.99f, "out of view");
        }
    }

    [Theory]
    [InlineData(0f)] // the driver stays on the throttle
    [InlineData(1f)]
    public void TheFinishCameraStaysBesideATruckThatReachesAFence(float handbrake)
    {
        var (truck, behind) = Place(ProvingGround.Flat, isNear: false);
        Vector3 start = truck.Placement.Position;
        var fence = new SceneObject("Fence") { Layer = LayerTable.IgnoreRaycast }.AddComponent<BoxCollider>();
        fence.Size = new Vector3(80f, 60f, 2f);
        fence.Placement.Position = start + Vector3.UnitZ * 31f; // its face is 30 m away
        truck.SetRolling(20f);
        EngineLoop.Frame(1.0 / 60);
        // One parameter drives both cases: 0 means full throttle without handbrake, 1 means full
        // handbrake without throttle.
        truck.Hold(throttle: 1f - handbrake, handbrake: handbrake);
        var rival = new SceneObject("Rival").Placement;
        rival.Position = start + new Vector3(8f, 1.7f, -20f);
        // The finish camera receives the chase camera's position as the place it takes over from.
        var finish = new FinishCamera(CameraFocus.Of(truck), rival, behind.position);
        var cameras = new Cameras(finish);
        for (int frame = 0; frame < 420; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            Vector3 way = CameraFocus.Of(truck).Position - cameras.position;
            // Only the horizontal distance counts, since a camera squeezed by the fence could keep
            // its full distance by climbing above the truck. The vector points down at the truck,
            // so its negated Y is the camera's height.
            Assert.True(way.RemoveY().Length() > 5f, $"It looks down on the truck from {-way.Y} m above.");
            // The fence is 2 m thick, so 1 m before its centre is its near face.
            Assert.True(cameras.position.Z < fence.Placement.Position.Z - 1f, "beyond the fence");
        }
    }

    [Fact]
    public void TheFinishCameraAvoidsTheLightsByTheLineForARunnerUp()
    {
        const float Line = 4.5f,
            Beside = 5.9f,
            Lamps = 2.75f; // metres
        var (truck, behind) = Place(ProvingGround.Flat, isNear: false);
        truck.SetRolling(14f);
        EngineLoop.Frame(1.0 / 60);
        truck.Hold(handbrake: 0.5f);
        Vector3 start = truck.Placement.Position;
        var rival = new SceneObject("Rival").Placement;
        // The rival stands 4 m further ahead, which makes the truck the runner-up.
        rival.Position = start + new Vector3(13f, 1.7f, 4f);
        var cameras = new Cameras(new FinishCamera(CameraFocus.Of(truck), rival, behind.position));
        for (int frame = 0; frame < 300; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            Vector3 way = start + new Vector3(Beside, Lamps, Line) - cameras.position;
            // A light may be closer than 5 m only if it is more than 60 degrees off the line of
            // sight, where the dot product falls below 0.5.
            Assert.True(
                way.Length() > 5f || Vector3.Dot(Vectors.Normalise(way), cameras.forward) < 0.5f,
                $"A light {way.Length()} m before the lens."
            );
        }
    }

    [Fact]
    public void TelevisionZoomsInOnDistantTrucksAndIsNeverRunOver()
    {
        var (truck, _) = Place(ProvingGround.Flat, isNear: false);
        truck.Controls.Accelerator = 0f;
        Vector3 start = truck.Placement.Position;
        var place = new SceneObject("TV 1").Placement;
        place.Position = start + new Vector3(1f, 2.4f, 50f);
        var cameras = new Cameras(new TelevisionCamera("TV", truck, [place]));
        // The camera's place is 50 m ahead and only 1 m beside the truck's path, so the steps from
        // 47 to 53 would run it over unless it gives way.
        foreach (float ahead in (float[])[0f, 35f, 47f, 50f, 53f, 90f])
        {
            truck.Placement.Position = start + Vector3.UnitZ * ahead;
            EngineLoop.Advance(1.5f);
            float distance = Vector3.Distance(cameras.position, CameraFocus.Of(truck).Position);
            Assert.True(distance > 5f, $"{distance} m from the middle of the truck");
            // The height of the picture at the truck's distance: at 20 m with a 30 degree field of
            // view, 2 × 20 × tan 15° is about 10.7 m. Holding this within limits forces the lens
            // to narrow as the truck gets further away.
            float shown = 2f * distance * MathF.Tan(cameras.fieldOfView / 2f * Numbers.DegreesToRadians);
            Assert.InRange(shown, 6f, 15f); // metres from the lower to the upper edge
        }
    }

    [Fact]
    public void TelevisionFilmsFromTheNearestCamera()
    {
        var (truck, _) = Place(ProvingGround.Flat, isNear: false);
        truck.Controls.Accelerator = 0f;
        Vector3 start = truck.Placement.Position;
        Placement[] places = Array.ConvertAll([0f, 60f, 120f], along =>
        {
            var place = new SceneObject("TV").Placement;
            place.Position = start + new Vector3(12f, 3f, along);
            return place;
        });
        var cameras = new Cameras(new TelevisionCamera("TV", truck, places));
        // The order includes a jump from the last place to the first, so the choice cannot depend
        // on stepping to a neighbour.
        foreach (int nearest in (int[])[1, 2, 0])
        {
            truck.Placement.Position = start + Vector3.UnitZ * 60f * nearest;
            EngineLoop.Advance(2f);
            // The places differ only in Z, so this alone tells which one is in use.
            Assert.Equal(places[nearest].Position.Z, cameras.position.Z, 0.1f);
        }
    }

    [Theory]
    [InlineData(0.6f, false)] // the truck only passes behind it
    [InlineData(3f, true)]
    public void TelevisionCutsAwayWhenTheTruckStaysHidden(float seconds, bool cuts)
    {
        var (truck, _) = Place(ProvingGround.Flat, isNear: false);
        truck.Controls.Accelerator = 0f;
        Vector3 start = truck.Placement.Position;
        Placement near = At(12f),
            far = At(-30f);
        // The nearer place comes second in the list, so settling on it shows a choice by distance
        // and not by order.
        var cameras = new Cameras(new TelevisionCamera("TV", truck, [far, near]));
        EngineLoop.Advance(3f);
        Assert.Equal(near.Position, cameras.position);
        // Stands between the truck and the near place only; the far one is on the other side and
        // keeps its view.
        var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
        wall.Placement.Position = start + Vector3.UnitX * 6f;
        wall.Size = new Vector3(1f, 10f, 10f);
        EngineLoop.Advance(seconds);
        Assert.Equal((cuts ? far : near).Position, cameras.position);

        Placement At(float aside)
        {
            var place = new SceneObject("TV").Placement;
            place.Position = start + new Vector3(aside, 2.4f, 0f);
            return place;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TelevisionCutsToANearbyCameraOnlyIfTheTruckIsHidden(bool isHidden)
    {
        var (truck, _) = Place(ProvingGround.Flat, isNear: false);
        truck.Controls.Accelerator = 0f;
        Vector3 start = truck.Placement.Position;
        // The second place is slightly nearer, about 20.1 m against 20.4 m along the ground, yet
        // so small a gain must not cause a cut while the first one sees the truck.
        Placement[] places = Array.ConvertAll([-4f, 2f], along =>
        {
            var place = new SceneObject("TV").Placement;
            place.Position = start + new Vector3(20f, 2.4f, along);
            return place;
        });
        if (isHidden)
        {
            var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
            // The line from the first place to the truck crosses X = 18 at Z = -3.6, the middle of
            // the wall. The line from the second crosses at 1.8 and stays clear.
            wall.Placement.Position = start + new Vector3(18f, 0f, -3.6f);
            wall.Size = new Vector3(1f, 10f, 2f); // before the first camera
        }
        var cameras = new Cameras(new TelevisionCamera("TV", truck, places));
        EngineLoop.Advance(3f);
        Assert.Equal(places[isHidden ? 1 : 0].Position, cameras.position);
    }

    /// <summary>During a trick, the player sees the truck turn. After it, the camera comes round again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCameraHoldsItsBearingDuringTricks(bool isNear)
    {
        var (truck, cameras) = Place(ProvingGround.Flat, isNear);
        truck.Controls.Accelerator = 0f;
        EngineLoop.Advance(1f);
        // With the body frozen, only the rotation set below turns the truck.
        truck.rigidbody.Frozen = FrozenAxes.All;
        Vector3 before = cameras.forward;
        Hold(true);
        truck.Placement.Rotation = Rotations.Euler(0f, 90f, 0f) * truck.Placement.Rotation;
        EngineLoop.Advance(2f);
        // The truck has turned by 90 degrees, but the view may have moved by no more than about 8.
        Assert.InRange(Vector3.Dot(before, cameras.forward), 0.99f, 1.01f);
        Hold(false);
        EngineLoop.Advance(4f);
        // After release the camera swings round behind the truck, so the old and new views are
        // nearly at right angles and their product is close to 0.
        Assert.InRange(Vector3.Dot(before, cameras.forward), -0.3f, 0.3f);

        // The near and far views use different camera classes, each with a Frozen flag of its own.
        // Another kind of camera would fail at the cast.
        void Hold(bool holds)
        {
            if (cameras.Current is CameraFollowSimple simple)
                simple.Frozen = holds;
            else
                ((CameraFollow)cameras.Current!).Frozen = holds;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATruckThatWasReversingIsSeenFromBehindAfterARespawn(bool isNear)
    {
        var (truck, cameras) = Place(ProvingGround.Flat, isNear);
        truck.Controls.Accelerator = 0f;
        for (int frame = 0; frame < 240; frame++)
        {
            // Set again in each frame so that friction cannot slow the truck while the camera
            // swings round to its front.
            truck.SetRolling(-8f);
            EngineLoop.Frame(1.0 / 60);
        }
        // A negative product means that the camera looks against the truck's heading, which is
        // right in reverse. Without this check, the view after the respawn might never have had to
        // change.
        Assert.InRange(Vector3.Dot(truck.Placement.Forward, cameras.forward), -1f, -0.8f);
        truck.Respawn();
        EngineLoop.Advance(2f);
        Assert.InRange(Vector3.Dot(truck.Placement.Forward, cameras.forward), 0.8f, 1f);
    }

    [Fact]
    public void TheCameraStaysWhereItIsPutBehindATruckThatPointsDownhill()
    {
        var (truck, cameras) = Place(ProvingGround.Slope, isNear: false);
        float half = (ProvingGround.SlopeBegin + ProvingGround.SlopeEnd) / 2f;
        truck.Respawn(
            new Vector3(ProvingGround.Slope, ProvingGround.HeightAt(ProvingGround.Slope, half), half),
            -Vector3.UnitZ
        );
        // Frozen so that any movement in the last frame comes from the camera and not from a truck
        // rolling downhill.
        truck.rigidbody.Frozen = FrozenAxes.All;
        EngineLoop.Advance(1f);
        // Puts the camera straight in its place. If the ordinary update aimed for another spot on
        // a slope, the following frame would show it as a jump.
        cameras.ForceUpdate();
        Vector3 place = cameras.position;
        EngineLoop.Frame(1.0 / 60);
        Assert.InRange(Vector3.Distance(place, cameras.position), 0f, 0.05f);
    }

    /// <summary>
    /// The ground is made first so that the truck has something to land on, and one second lets it
    /// settle before the camera is made. The truck faces along positive Z and sets off at once;
    /// tests that need it standing must close the throttle themselves.
    /// </summary>
    private static (VehicleTruck Truck, Cameras Cameras) Place(float lane, bool isNear)
    {
        ProvingGround.Make();
        var truck = TestTrucks.Make(TestTrucks.Middling(), new Vector3(lane, 0f, 0f));
        EngineLoop.Advance(1f);
        (truck.Controls.Handbrake, truck.Controls.Accelerator) = (0f, 1f);
        return (truck, new Cameras(isNear ? new NearChaseCamera("Near", truck) : new FarChaseCamera("Far", truck)));
    }
}
