using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class HeapTests : GameTest
{
    public static TheoryData<string> Heaps =>
        [
            Breakables.BaleStack.Template,
            Breakables.HayWagon.Template,
            Breakables.TyrePiles.Template,
            Breakables.PinkBooth.Template,
            Breakables.LampPost.Template,
            Breakables.Windsock.Template,
        ];

    [Theory]
    [MemberData(nameof(Heaps))]
    public void AHeapStandsUntilATruckDrivesThroughIt(string template)
    {
        const float Place = 20f; // metres ahead
        foreach (float speed in (float[])[1.5f, 15f])
        {
            using var trial = new Trial(TestTrucks.Starter());
            var heap = TemplateStore.Make(template);
            heap.Placement.SetPose(Vector3.UnitZ * Place, Rotations.Euler(0f, 90f, 0f));
            EngineLoop.Advance(2f);
            Assert.True(heap.Active && heap.GetComponent<PhysicsBody>()!.IsAsleep);

            trial.Truck.SetRolling(speed);
            bool isThrough = trial.Drive(
                40f,
                () => trial.HoldSpeed(speed),
                () => trial.Position.Z > Place + 15f || !trial.IsUpright
            );
            Assert.True(isThrough && trial.IsUpright && !heap.Active, $"{template} at {speed} m/s: {trial.Position}");
            foreach (var piece in SceneObject.FindAll<Destructable.Debris>())
                EngineObject.Destroy(piece.SceneObject);
        }
    }
}
