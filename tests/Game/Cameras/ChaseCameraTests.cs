using System;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.CameraWork;

/// <summary>What a player must not have to notice: the camera.</summary>
public sealed class ChaseCameraTests : GameTest
{
    [Theory]
    [InlineData(ProvingGround.Washboard, false, 0.02f)]
    [InlineData(ProvingGround.Washboard, true, 0.02f)]
    [InlineData(ProvingGround.Bumps, false, 0.08f)]
    [InlineData(ProvingGround.Bumps, true, 0.08f)]
    [InlineData(ProvingGround.Jump, false, 0.15f)] // a landing may be felt
    [InlineData(ProvingGround.Jump, true, 0.15f)]
    public void ItKeepsTheTruckInViewAndStaysCalm(float lane, bool isNear, float greatestJolt)
    {
        var (truck, cameras) = Place(lane, isNear);
        float height = cameras.position.Y, climb = 0f, jolt = 0f;
        for (int frame = 0; frame < 360; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            Vector3 place = cameras.position, way = truck.Placement.Position + Vector3.UnitY * 1.5f - place;
            Assert.True(place.Y > ProvingGround.HeightAt(place.X, place.Z) + 0.4f, "in the ground");
            Assert.InRange(way.Length(), 4f, 14f);
            Assert.True(Vector3.Dot(Vectors.Normalise(way), cameras.forward) > 0.94f, "out of view");
            float next = place.Y - height;
            if (frame > 60) jolt = MathF.Max(jolt, MathF.Abs(next - climb));
            (height, climb) = (place.Y, next);
        }
        Assert.InRange(jolt, 0f, greatestJolt);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItSeesTheSameDriveAtAnyFrameRate(bool isNear)
    {
        Vector3 slow = Drive(30);
        Restart();
        Assert.InRange(Vector3.Distance(slow, Drive(150)), 0f, 0.05f);

        Vector3 Drive(int framesASecond)
        {
            var (truck, cameras) = Place(ProvingGround.Flat, isNear);
            for (int frame = 0; frame < framesASecond * 5; frame++)
            {
                truck.Controls.Steering = frame > framesASecond * 3 ? 0.7f : 0f;
                EngineLoop.Frame(1.0 / framesASecond);
            }
            return truck.Placement.InversePoint(cameras.position);
        }
    }

    private static (VehicleTruck Truck, Cameras Cameras) Place(float lane, bool isNear)
    {
        ProvingGround.Make();
        var truck = TestTrucks.Make(TestTrucks.Middling(), new Vector3(lane, 0f, 0f));
        EngineLoop.Advance(1f);
        (truck.Controls.Handbrake, truck.Controls.Accelerator) = (0f, 1f);
        return (truck, new Cameras(isNear ? new NearChaseCamera("Near", truck) : new FarChaseCamera("Far", truck)));
    }
}
