/*
 * Opens a proving ground with a sun, a dressed truck, its panel, a chase camera and screen
 * effects. The truck comes first, because the dressing, wheel dust, panel and camera all need it.
 */
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>A truck to drive, for everyone who wants to feel what they have changed.</summary>
public sealed class GameModeTestTruck : IDeveloperMode
{
    public void Open()
    {
        Surroundings.Reset();
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        (sun.Kind, sun.CastsShadows, sun.Color, sun.Intensity) = (LightKind.Sun, true, Color.Hex(0xFFD9A8), 3.2f);
        sun.Placement.Rotation = Rotations.Euler(28f, 120f, 0f);
        ProvingGround.Make();

        var truck = TestTruck.Make(new Vector3(0f, 0.1f, 0f));
        truck.SceneObject.AddComponent<RunningGear>().Dress(truck, "Trucks/Pickup");
        foreach (var wheel in truck.Wheels) WheelDust.AddTo(wheel);
        DrivePanel.Show(truck);

        var cameras = new Cameras(new CameraFollow("Chase", truck.Body, distance: 8.5f, height: 2.6f, followDamping: 6f, heightDamping: 5f,
            rotationSnapTime: 1.3f, freeRotation: false));
        cameras.AddComponent<PostLayer>();
        var profile = new EffectProfile();
        // Each effect is switched on explicitly before it joins the profile that the volume then
        // shares.
        foreach (var effect in EffectsScene.Usual)
        {
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        new SceneObject("Effects").AddComponent<PostVolume>().SharedProfile = profile;
        // The truck sets off by itself: these values are set once, and nothing in this class
        // changes them afterwards.
        truck.Controller.Handbrake = 0f;
        truck.Controller.Throttle = 1f;
    }
}
