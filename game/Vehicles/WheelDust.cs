using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Dust and clods behind one wheel: a little where it rolls, clouds where it spins or slides.</summary>
public sealed class WheelDust : Component
{
    private const float DustPerMetre = 0.7f, DustPerSlip = 5f, ClodsPerSlip = 9f; // particles for each metre, or metre a second of slip
    private const float LeastSlip = 2f;

    private Wheel wheel = null!;
    private ParticleEmitter dust = null!, clods = null!;

    /// <summary>Dust for a wheel; it takes the colour of the ground.</summary>
    public static WheelDust AddTo(Wheel wheel) => wheel.SceneObject.AddComponent<WheelDust>();

    protected override void OnCreated()
    {
        wheel = GetComponent<Wheel>()!;
        dust = Make("Particles/Dust");
        clods = Make("Particles/Mud");
    }

    protected override void OnLateFrame()
    {
        float slip = wheel.onGroundDown ? System.MathF.Max(0f, wheel.slipVelo - LeastSlip) : 0f;
        float speed = wheel.onGroundDown ? wheel.wheelVelo.Length() : 0f;
        dust.Rate = speed * DustPerMetre + slip * DustPerSlip;
        clods.Rate = slip * ClodsPerSlip;
        Vector3 foot = wheel.modelPosition - Vector3.UnitY * wheel.wheelRadius * 0.8f;
        dust.Placement.Position = foot;
        clods.Placement.Position = foot - Vectors.Normalise(wheel.hubForward) * (wheel.wheelRadius * 0.5f);
        // Clods fly where the tread throws them: up and back.
        clods.Placement.Rotation = Rotations.Look(Vector3.UnitY - wheel.hubForward * Numbers.Sign(wheel.angularVelocity));
        if (wheel.CurrentSurface.surface is { } surface) clods.Tint = Color.Lerp(surface.colorMapDefault, Color.White, 0.5f);
    }

    private ParticleEmitter Make(string template)
    {
        var emitter = TemplateStore.Make(template, Placement).GetComponent<ParticleEmitter>()!;
        emitter.Rate = 0f;
        emitter.Maximum = 120;
        return emitter;
    }
}
