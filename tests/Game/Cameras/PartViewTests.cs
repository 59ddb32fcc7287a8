/*
 * Checks the garage camera's close-up of a part for both engine positions. The theory builds a
 * truck and a camera with a 60 degree, 16:9 view, then goes through the engine and body part kinds
 * that the truck has equipped. For each kind the local function Look runs a fresh
 * CameraPartFocusBounds, with or without the paint list, moves the shared camera to the resulting
 * pose and returns where the part's centre lands in the viewport.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The garage's close look at each kind of part.</summary>
public sealed class PartViewTests : VehicleTest
{
    [Theory]
    [InlineData(ChassisType.Front)]
    [InlineData(ChassisType.Rear)]
    public void EachPartIsShownFromOutsideInAFreeAreaOfTheScreen(ChassisType engine)
    {
        Truck truck = NewTruck();
        truck.Chassis!.SetChassisOrientation(engine);
        VehicleTruck vehicle = Make(truck, GameModeGarageBase.ParkedTruck);
        vehicle.SetEngineCombineState(false);
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        (camera.FieldOfView, camera.Aspect) = (60f, 16f / 9f);
        PartCategoryInfo[] categories =
        [
            .. Info.ByType<EnginePartCategoryInfo>(),
            .. Info.ByType<BodyPartCategoryInfo>(),
        ];
        Type[] kinds =
        [
            .. categories.SelectMany(static category =>
                PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true)
            ),
        ];
        foreach (Type kind in kinds.Where(kind => truck.Equipped(kind) is not null))
        {
            // Joins the bounds of the entities that make up this kind of part, leaving out empty
            // ones, which would otherwise shift the centre that Look projects.
            Bounds part = vehicle
                .GetPartEntities(kind, true)
                .Select(static entity => entity.Placement.Bounds())
                .ToArray()
                .Encapsulate(includeZeroSize: false);
            Vector3 inShop = Look(paints: false),
                besideColours = Look(paints: true);
            // Z is set to zero so that only the place on the screen counts, not the distance to
            // the part.
            Assert.True(
                Vector3.Distance(inShop with { Z = 0f }, new Vector3(0.5f, 0.67f, 0f)) < 0.02f,
                $"{kind.Name} is not above the shelf: {inShop}"
            );
            Assert.True(
                besideColours is { X: > 0.55f and < 0.8f, Y: > 0.4f and < 0.55f },
                $"{kind.Name} is not beside the colours: {besideColours}"
            );

            Vector3 Look(bool paints)
            {
                var view = new CameraPartFocusBounds(
                    "Part",
                    vehicle,
                    kind,
                    camera,
                    null,
                    paints,
                    45f,
                    0.5f,
                    0.5f,
                    0.2f,
                    5f,
                    0f,
                    89f,
                    canZoom: false
                );
                // Simulates 0.2 seconds before the pose is read, so the view is judged after it
                // has had time to move.
                for (int frame = 0; frame < 10; frame++)
                    view.Update(0.02f);
                camera.Placement.SetPose(view.Position, view.Rotation);
                bool isAtAnEnd =
                    MathF.Abs(part.Center.Z) > 1f && kind != typeof(GearboxData) && kind != typeof(FuelTankData); // what hides those is taken away
                // The product is positive when the camera is farther out than the part on the same
                // end of the truck. With the part at Z = 2, a camera at 3 gives 2 and passes, and
                // one at 1 gives -2 and fails.
                Assert.True(
                    !isAtAnEnd || (view.Position.Z - part.Center.Z) * part.Center.Z > -0.2f,
                    $"{kind.Name} is seen through the truck."
                );
                return camera.WorldToViewport(part.Center);
            }
        }
    }
}
