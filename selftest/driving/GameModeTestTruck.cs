using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.Tests;

/// <summary>A truck to drive, for everyone who wants to feel what they have changed.</summary>
public sealed class GameModeTestTruck : GalleryScene
{
    protected override void Build()
    {
        ProvingGround.Make();
        Sun.Placement.Rotation = Rotations.Euler(28f, 120f, 0f);
        var truck = TestTruck.Make(new Vector3(0f, 0.1f, 0f));
        truck.SceneObject.AddComponent<RunningGear>().Dress(truck, "Trucks/Pickup");
        truck.Controller.Handbrake = 0f;
        truck.Controller.Throttle = 1f;
        Camera.SceneObject.AddComponent<Chase>().Truck = truck;
        Camera.SceneObject.AddComponent<PostLayer>();
        var profile = new EffectProfile();
        foreach (var effect in EffectsScene.Usual)
        {
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        new SceneObject("Effects").AddComponent<PostVolume>().SharedProfile = profile;
    }

    private sealed class Chase : Component
    {
        public TestTruck Truck = null!;

        protected override void OnLateFrame()
        {
            Vector3 ahead = Vectors.Normalise(Truck.Placement.Forward with { Y = 0f });
            Placement.Position = Truck.Placement.Position + ahead * 7f + Truck.Placement.Right * 5f + Vector3.UnitY * 1.3f;
            Placement.LookAt(Truck.Placement.Position + Vector3.UnitY * 1.6f);
        }
    }
}
