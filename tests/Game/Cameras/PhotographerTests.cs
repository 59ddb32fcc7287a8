/*
 * Checks the places that Photographer.FindCameraPosition picks around a truck. Each test builds a
 * small scene of colliders, meshes or a sun, runs one engine frame and then asks for positions,
 * mostly twenty times, so that a bad place which only some calls pick is likely to show up. The
 * truck stays at the world's origin, so a position's length is its distance from the truck and its
 * signs tell the side.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PhotographerTests : HeadlessTest
{
    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(0f, 90f)] // on its side
    [InlineData(0f, 180f)]
    [InlineData(90f, 0f)] // on its nose
    [InlineData(270f, 0f)]
    public void EveryPhotoIsTakenFromOutsideTheTruck(float nosedown, float roll)
    {
        var truck = new SceneObject("truck").Placement;
        truck.Rotation = Rotations.Euler(nosedown, 30f, roll);
        // Two tall panels move and turn with the truck and stand in for its body, so a search that
        // starts between them has to get outside whichever way the truck lies.
        foreach (float side in (float[])[-1.2f, 1.2f])
        {
            var panel = new SceneObject("Panel").AddComponent<BoxCollider>();
            panel.Placement.SetParent(truck, keepWorldPlacement: false);
            panel.Placement.LocalPosition = new Vector3(side, 0f, 0f);
            panel.Size = new Vector3(0.5f, 6f, 6f);
        }
        EngineLoop.Frame(0.1);

        for (int i = 0; i < 20; i++)
            Assert.True(Photographer.FindCameraPosition(truck).Length() >= Photographer.MIN_CLEARANCE_DISTANCE - 0.01f);
    }

    /// <summary>In the air the camera is as high as the truck, and the roof was often cut off.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(90f)] // on its nose
    public void AFlyingTruckIsWholeInItsPhoto(float nosedown)
    {
        var truck = new SceneObject("truck").Placement;
        truck.Rotation = Rotations.Euler(nosedown, 30f, 0f);
        truck.SceneObject.AddComponent<MeshRenderer>();
        truck.SceneObject.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
        // Gives the box a truck's proportions, 2.6 wide, 3.2 high and 5 long. The corners tested
        // below are points of this scaled box.
        truck.LocalScale = new Vector3(2.6f, 3.2f, 5f);
        EngineLoop.Frame(0.1);

        for (int i = 0; i < 20; i++)
        {
            Vector3 eye = Photographer.FindCameraPosition(truck);
            // Turns world directions into the camera's own, where Z points at the truck and Y is
            // up in the picture.
            Quaternion toView = Quaternion.Inverse(Rotations.Look(truck.Position - eye));
            for (int corner = 0; corner < 8; corner++)
            {
                // The three bits of the number choose the corner: 5 is binary 101, which gives (1,
                // 0, 1) and, less a half, (0.5, -0.5, 0.5) in the truck's own space.
                Vector3 end = truck.Point(new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) - new Vector3(0.5f)),
                    seen = toView.Rotate(end - eye);
                // The tangent of half of 61 degrees is about 0.59, so a corner within that slope
                // is inside the picture's height. A corner behind the camera has a negative Z and
                // fails as well.
                Assert.True(MathF.Abs(seen.Y) < seen.Z * 0.59f, $"{end} is cut off in a photo from {eye}."); // 61 degrees
            }
        }
    }

    [Fact]
    public void AFlyingTruckIsNotPhotographedFromBeyondTheFence()
    {
        // The fence is on the layer that ordinary raycasts ignore, and the search must respect it
        // all the same. It spans X from 2.5 to 3.5.
        var fence = new SceneObject("Fence") { Layer = LayerTable.IgnoreRaycast }.AddComponent<BoxCollider>();
        fence.Placement.Position = new Vector3(3f, 0f, 0f);
        fence.Size = new Vector3(1f, 60f, 60f);
        EngineLoop.Frame(0.1);

        var truck = new SceneObject("truck").Placement;
        for (int i = 0; i < 20; i++)
            Assert.True(Photographer.FindCameraPosition(truck).X < 3f);
    }

    [Fact]
    public void ATruckBetweenTwoWallsIsPhotographedFromEnoughDistance()
    {
        // The walls leave only 1.25 units free on either side of the truck's middle, so a camera
        // that simply stopped in front of them would be too close.
        foreach (float side in (float[])[-1.5f, 1.5f])
        {
            var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
            wall.Placement.Position = new Vector3(side, 0f, 0f);
            wall.Size = new Vector3(0.5f, 4f, 20f);
        }
        EngineLoop.Frame(0.1);

        var truck = new SceneObject("truck").Placement;
        for (int i = 0; i < 20; i++)
            Assert.True(Photographer.FindCameraPosition(truck).Length() >= Photographer.MIN_CLEARANCE_DISTANCE - 0.01f);
    }

    [Theory]
    [InlineData(0f, 0.14f)] // the post of a split light
    [InlineData(1.5f, 1f)] // the corner of a building, which hides half the truck
    public void NothingStandsInFrontOfATruckInItsPhotoWhereThatCanBeAvoided(float ahead, float width)
    {
        var thing = new SceneObject("Thing").AddComponent<BoxCollider>();
        thing.Placement.Position = new Vector3(3f, 0f, ahead);
        thing.Size = new Vector3(0.5f, 4f, width);
        EngineLoop.Frame(0.1);

        var truck = new SceneObject("truck").Placement;
        for (int i = 0; i < 20; i++)
        {
            Vector3 eye = Photographer.FindCameraPosition(truck);
            // Only places on the far side of the obstacle and within one unit of the X axis are
            // refused, since from there it would stand between camera and truck.
            Assert.False(eye.X > 3f && MathF.Abs(eye.Z) < 1f, $"The photo was taken from {eye}.");
        }
    }

    /// <summary>Against the light, one would hardly see its paint.</summary>
    [Fact]
    public void TheSunShinesOnTheSideOfATruckThatItsPhotoShows()
    {
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        sun.Kind = LightKind.Sun;
        // A yaw of 90 degrees sends the light towards positive X, so the lit side of the truck
        // faces negative X and the camera must be there.
        sun.Placement.Rotation = Rotations.Euler(30f, 90f, 0f); // from the left
        EngineLoop.Frame(0.1);

        var truck = new SceneObject("truck").Placement;
        for (int i = 0; i < 20; i++)
            Assert.True(Photographer.FindCameraPosition(truck).X < 0f);
    }

    [Fact]
    public void PhotosOfAParkedTruckAreTakenFromDifferentSides()
    {
        var fence = new SceneObject("Fence").AddComponent<BoxCollider>(); // leaves three of the six sides
        fence.Placement.Position = new Vector3(3f, 0f, 0f);
        fence.Size = new Vector3(1f, 60f, 60f);
        EngineLoop.Frame(0.1);

        var truck = new SceneObject("truck").Placement;
        for (int i = 0; i < 20; i++)
        {
            // Each search is given the earlier positions, so that it can choose a side that has
            // not been used yet.
            Vector3 first = Photographer.FindCameraPosition(truck),
                second = Photographer.FindCameraPosition(truck, first),
                third = Photographer.FindCameraPosition(truck, first, second);
            // Rounding turns a small offset into zero before the sign is taken, so eyes at Z = -4,
            // 0.2 and 4 give -1, 0 and 1. Sorting makes the order in which the sides were picked
            // irrelevant.
            Assert.Equal(
                new[] { -1, 0, 1 },
                new[] { first, second, third }.Select(static eye => MathF.Sign(MathF.Round(eye.Z))).Order()
            );
        }
    }
}
