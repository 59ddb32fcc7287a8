/*
 * Turns what one test truck does into sounds, spray and crowd reactions. Setup ties each wheel to
 * a water collider and starts a silent mud loop; each step then reads the wheels and body,
 * compares them with the water state and air time kept from the step before, and reacts to the
 * change. Hits on destructible things come separately, through a shared event that is subscribed
 * to at creation and released at destruction.
 */
using System;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>How a level answers a test truck, as it will in an event: water splashes, mud sucks, things clatter, and the crowd cheers big air.</summary>
public sealed class LevelReactions : Component
{
    private const float BigAir = 0.7f; // seconds
    private const float LoudestHit = 12f, QuietestHit = 1.5f; // metres a second

    private TestTruck truck = null!;
    private IAudio audio = null!;
    private TruckWaterParticles water = null!;
    private CrowdController crowd = null!;
    private SoundSource mud = null!;
    private float secondsInAir;
    private bool wasInWater;

    protected override void OnCreated()
    {
        truck = GetComponent<TestTruck>()!;
        audio = Context.Current.Get<IAudio>();
        var colliders = GetComponent<TruckWaterColliders>()!;
        water = new TruckWaterParticles(colliders, audio);
        // Wheels and colliders are paired by index, so there must be at least as many colliders as
        // wheels.
        for (int i = 0; i < truck.Wheels.Length; i++)
        {
            var wheel = truck.Wheels[i];
            colliders.Colliders[i].Setup(wheel.wheelRadius, wheel.width, wheel.Placement.Position);
            wheel.GetComponent<WheelDust>()!.WaterFeeler = colliders.Colliders[i];
        }
        mud = audio.CreateAudio(AssetStore.Load<SoundClip>("Sounds/mud_loop")!, MixerGroup.SFX, Placement);
        (mud.Loop, mud.Settings.Placed, mud.Volume) = (true, 1f, 0f);
        mud.Play();

        foreach (var thing in SceneObject.FindAll<Destructable>()) thing.SetAudio(audio);
        Destructable.OnCollision.AddListener(this, Clatter);
        crowd = new CrowdController(audio); // goes with the scene
        crowd.SetTarget(Placement);
    }

    // Switched off for a pause, it falls silent.
    protected override void OnEnabled()
    {
        water.Unpause();
        mud.Resume();
    }

    protected override void OnDisabled()
    {
        water.Pause();
        if (mud.Exists()) mud.Pause();
    }

    protected override void OnStep()
    {
        float inMud = 0f;
        for (int i = 0; i < truck.Wheels.Length; i++)
        {
            var wheel = truck.Wheels[i];
            water.Spray(i, wheel.slipVelo, truck.Body.Velocity);
            // Only a turning wheel on the ground counts. With viscosity 0.2 and a spin of 3, a
            // wheel adds 0.8 * 0.5 / 4 = 0.1; a spin above 6 adds no more.
            if (wheel.onGroundDown) inMud += (1f - wheel.CurrentSurface.hitData.viscosity) * Numbers.Clamp01(MathF.Abs(wheel.angularVelocity) / 6f) / 4f;
        }
        mud.Volume = Numbers.MoveTowards(mud.Volume, inMud, 3f * Clock.Delta);

        bool isInWater = water.GetAnyInWater();
        if (isInWater && !wasInWater) Play("water_splash", Placement, truck.Body.Velocity.Length());
        wasInWater = isInWater;

        // Must be read before the air time changes: the crowd is then told once on passing 0.7
        // seconds and once on landing. A hop of 0.5 seconds does neither.
        bool wasBig = secondsInAir > BigAir;
        secondsInAir = truck.Controller.GetOnGround() ? 0f : secondsInAir + Clock.Delta;
        if (secondsInAir > BigAir && !wasBig) crowd.ObserveTrick();
        else if (wasBig && secondsInAir == 0f) crowd.TrickFinished();
    }

    protected override void OnFrame() => water.Splash(truck.Body.Velocity);

    protected override void OnDestroyed()
    {
        Destructable.OnCollision.RemoveListener(this);
        water.Destroy();
    }

    // Caravans have sounds of their own.
    private void Clatter(Destructable thing, Contact contact)
    {
        if (thing is DestructableCaravan) return;
        Play(thing is DestructableFence ? "crash_wood" : "thump", thing.Placement, contact.RelativeVelocity.Length());
    }

    private void Play(string sound, Placement place, float speed)
    {
        // A hit at 6 metres a second plays at half volume, and from 12 on at full volume.
        if (speed > QuietestHit) audio.PlayOneShotAtLocation(sound, place.Position, MathF.Min(speed / LoudestHit, 1f));
    }
}
