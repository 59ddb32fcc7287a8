using EngineLayer;
using FOZ.UnitTests.Engine;
using Xunit;

namespace FOZ.UnitTests.CameraWork;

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
        for (int i = 0; i < 20; i++)
            Assert.True(Photographer.FindCameraPosition(truck).Length() >= Photographer.MIN_CLEARANCE_DISTANCE - 0.01f);
    }
}
