using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The sounds of a truck on the ground: it lands with a thud and a rattle, springs knock, mud sucks at the tyres, water
/// slaps.
/// </summary>
public sealed class TruckGroundSounds
{
    private const float LoudestSplash = 12f,
        QuietestSplash = 1.5f; // metres a second
    private const float QuietestKnock = 0.2f,
        FullSuckSpin = 6f;
    private const float KnockPause = 0.08f; // seconds

    // Metres a second. A truck that drops a metre comes down with 4, and one from fifteen metres with 17.
    private const float SoftestLanding = 2f,
        HardestLanding = 16f,
        RattlingLanding = 5f;

    // The crash of a truck that comes down on anything but its wheels: metres a second, and seconds until the next one.
    private const float SoftestFall = 2f,
        HardestFall = 16f,
        FallPause = 0.3f;
    private const float SteepestGround = 0.5f; // height of its normal
    private const float LightestSupport = 500f; // kilograms; it falls on through what is lighter

    private readonly IAudio audio;
    private readonly PhysicsBody body;
    private readonly Wheel[] wheels;
    private readonly SoundSource mud;
    private bool wasInWater,
        isPaused;
    private float lastKnock,
        lastFall = -FallPause,
        fallSpeed;

    public TruckGroundSounds(IAudio audio, PhysicsBody body, Wheel[] wheels)
    {
        this.audio = audio;
        this.body = body;
        this.wheels = wheels;
        mud = audio.CreateAudio(AssetStore.Load<SoundClip>("Sounds/mud_loop")!, MixerGroup.SFX, body.Placement);
        mud.Loop = true;
        mud.Settings.Placed = 1f;
        mud.Volume = 0f;
        mud.Prepare();
        foreach (var wheel in wheels)
            wheel.OnWheelCollision += Knock;
    }

    public void Pause(bool paused)
    {
        isPaused = paused;
        if (paused)
            mud.Pause();
        else
            mud.Resume();
    }

    /// <summary>Must be called once a frame.</summary>
    public void Update(bool isInWater)
    {
        if (isPaused)
            return;
        float suck = 0f;
        foreach (var wheel in wheels)
            if (wheel.onGroundDown)
                suck +=
                    (1f - wheel.CurrentSurface.hitData.viscosity)
                    * Numbers.Clamp01(MathF.Abs(wheel.angularVelocity) / FullSuckSpin);
        mud.Volume = Numbers.MoveTowards(mud.Volume, suck / wheels.Length, 3f * Clock.Delta);
        if (mud.Volume > 0f && !mud.IsPlaying)
            mud.Restart();

        float speed = body.Velocity.Length();
        if (isInWater && !wasInWater && speed > QuietestSplash)
            audio.PlayOneShotAtLocation("water_splash", body.Placement.Position, MathF.Min(speed / LoudestSplash, 1f));
        wasInWater = isInWater;
        HearLanding(isInWater);
    }

    /// <summary>Called when the body or an axle begins to touch something.</summary>
    public void OnHit(Contact contact)
    {
        if (
            fallSpeed < SoftestFall
            || isPaused
            || !PhysicsWorld.AutoStep
            || Clock.Time - lastFall < FallPause
            || IsOnWheels()
        )
            return;
        if (contact.OtherBody?.Mass < LightestSupport || MathF.Abs(contact.Points[0].Normal.Y) < SteepestGround)
            return;
        lastFall = Clock.Time;
        audio.PlayOneShotAtLocation(
            "landing_crash",
            contact.Points[0].Position,
            MathF.Pow(MathF.Min(fallSpeed / HardestFall, 1f), 1.4f)
        );
    }

    private bool IsOnWheels()
    {
        foreach (var wheel in wheels)
            if (wheel.onGroundDown)
                return true;
        return false;
    }

    private void HearLanding(bool isInWater)
    {
        if (!IsOnWheels())
        {
            fallSpeed = -body.Velocity.Y;
            return;
        }
        if (fallSpeed > SoftestLanding && !isInWater)
        {
            float force = MathF.Min(fallSpeed / HardestLanding, 1f),
                rattle = Numbers.InverseLerp(RattlingLanding, HardestLanding, fallSpeed);
            audio.PlayOneShotAtLocation("landing", body.Placement.Position, MathF.Pow(force, 1.4f));
            if (rattle > 0f)
                audio.PlayOneShotAtLocation("landing_rattle", body.Placement.Position, 0.25f + 0.75f * rattle);
        }
        fallSpeed = 0f;
    }

    private void Knock(Wheel wheel, int layer, float power)
    {
        // Manual steps only settle a truck that nobody sees yet.
        if (power <= QuietestKnock || isPaused || !PhysicsWorld.AutoStep)
            return;
        // Wheels that land together make one knock.
        bool isNew = Clock.Time - lastKnock > KnockPause;
        lastKnock = Clock.Time;
        if (!isNew)
            return;
        audio.PlayOneShotAtLocation("suspension", wheel.Placement.Position, MathF.Min(power, 1f));
        if (wheel.CurrentSurface.hitData.viscosity < 1f)
            audio.PlayOneShotAtLocation("mud_splat", wheel.Placement.Position, MathF.Min(power, 1f));
    }
}
