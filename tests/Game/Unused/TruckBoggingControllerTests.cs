/*
 * Holds the pedal still for 600 frames of 0.02 s, which is 12 s, and then checks the controller's
 * state and the grip it writes into the surface hit.
 */
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TruckBoggingControllerTests : HeadlessTest
{
    [Theory]
    [InlineData(0f, 1f, false, 0.7f)] // switched off
    [InlineData(1f, 1f, false, 1f)] // the needle on its target: the grip comes back
    [InlineData(1f, 0f, true, 0.25f)] // off the pedal: time runs out
    public void KeepingTheNeedleOnTargetFreesABoggedTruck(float difficulty, float pedal, bool isLost, float grip)
    {
        var body = new SceneObject("Truck").AddComponent<PhysicsBody>();
        body.HasGravity = false;
        var bogging = new TruckBoggingController(body) { TargetThrottle = 0.9f };
        bogging.SetDifficulty(difficulty, 0.25f);
        var mud = new SurfaceHit();
        for (int step = 0; step < 600; step++)
        {
            EngineLoop.Frame(0.02);
            // The hit is passed by reference and altered, so it is filled afresh each step;
            // otherwise the grip would build on the previous result.
            mud.hitData = new HitData(grip: 0.25f, drag: 3f);
            bogging.CalculateSurfaceProperties(ref mud, waterDepth: 0f, wheelIndex: 0);
            bogging.Update(pedal, 0f);
        }
        // Winning the grip back doesn't end the bogged state: the second row reaches a grip of 1
        // and is still bogged.
        Assert.Equal((difficulty > 0f, isLost), (bogging.IsBogged, bogging.IsFullyBogged));
        Assert.Equal(grip, mud.hitData.grip, 0.01f);
    }
}
