using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.App;

/// <summary>Goes slowly round a truck, which stands to the right of the menu on every shape of screen.</summary>
internal sealed class TitleCamera : Component
{
    private const float HalfWidth = 3.9f, HalfHeight = 2.1f; // of the truck, in metres, with some air
    private const float Left = 0.34f; // share of the screen that belongs to the menu

    private SceneCamera camera = null!;
    private readonly DepthOfField lens = new(); // the farm stays soft behind the truck
    private float seconds;

    public Placement Truck = null!;

    protected override void OnCreated()
    {
        camera = SceneObject.AddComponent<SceneCamera>();
        camera.FieldOfView = 32f;
        SceneObject.AddComponent<SoundListener>();
        SceneObject.AddComponent<PostLayer>();
        lens.Enabled.Override(true);
        lens.Aperture.Override(2f);
        lens.FocalLength.Override(60f);
        var profile = new EffectProfile();
        profile.Set(lens);
        SceneObject.AddComponent<PostVolume>().SharedProfile = profile;
    }

    protected override void OnLateFrame()
    {
        seconds += Clock.Delta;
        float heading = 45f + 22f * MathF.Sin(seconds * 0.16f);
        float up = MathF.Tan(camera.FieldOfView * 0.5f * Numbers.DegreesToRadians), aside = up * camera.Aspect;
        float distance = MathF.Max(HalfHeight / (up * 0.62f), HalfWidth / (aside * (1f - Left)));
        Vector3 middle = Truck.Position + Vector3.UnitY * 1.5f;
        var rotation = Rotations.Euler(2f, heading, 0f);
        lens.FocusDistance.Override(distance);
        Vector3 aim = middle - rotation.Rotate(Vector3.UnitX) * (distance * aside * Left);
        Placement.SetPose(aim - rotation.Rotate(Vector3.UnitZ) * distance, rotation);
    }
}
