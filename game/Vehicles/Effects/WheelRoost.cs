using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The earth that a tyre tears out, carries up its back and throws along its spin: high out of mud, low off firm ground. Lumps of it tear
/// into crumbs as they fly, and where clods come down they leave a mark. A hard landing throws it out to all sides.
/// </summary>
public sealed class WheelRoost : Component
{
    private const float LumpsPerMetre = 26f; // of tread that tears
    private const float MostLumps = 100f, MostThrown = 44; // a second; by one landing
    private const float LongestFlight = 1.3f, LongestMark = 7f; // seconds
    private const float WeakPush = 2000f, FullPush = 15_000f; // newtons between tyre and ground
    private const float LeastSlip = 0.5f, LeastFall = 2f, SlowestThrow = 8f, FastestThrow = 12f; // metres a second
    private const float Carried = 0.92f; // the share of the truck's own speed that the air leaves them
    private const float LandingShare = 0.3f; // of the clods: each costs a ray a frame
    private const float FenderHeight = 1.35f, Overhang = 2f; // over the hub and behind it, in radii of the tyre

    private Wheel wheel = null!;
    private PushCollider waterFeeler = null!;
    private ParticleEmitter lumps = null!, clods = null!, marks = null!;
    private Color soil;
    private float share, due, fall;

    /// <param name="waterFeeler">Nothing is thrown up from the bottom of a pond.</param>
    /// <param name="share">Of the earth that there could be.</param>
    public static void AddTo(Wheel wheel, PushCollider waterFeeler, float share)
    {
        var roost = wheel.SceneObject.AddComponent<WheelRoost>();
        (roost.wheel, roost.waterFeeler, roost.share) = (wheel, waterFeeler, share);
        roost.lumps = roost.Make("Particles/Earth", MostLumps * LongestFlight + MostThrown);
        roost.clods = roost.Make("Particles/Mud", MostLumps * LongestFlight + MostThrown);
        roost.marks = roost.Make("Particles/Splat", MostLumps * LandingShare * LongestMark / 2f);
        (roost.clods.HitMask, roost.clods.HitShare) = (1 << LayerTable.T4m, LandingShare);
        roost.clods.Stretch = 0.012f;
        roost.clods.ParticleHit += roost.Leave;
    }

    /// <summary>How many of the clods that have come down can still be seen.</summary>
    internal int MarkCount => marks.Count;

    /// <summary>
    /// Metres of tread that tear the ground up in a second: those that slip, and a share of those that push the truck on. None on what is no earth.
    /// </summary>
    internal static float TornBy(Wheel wheel)
    {
        if (!IsEarth(wheel.CurrentSurface)) return 0f;
        float push = Numbers.InverseLerp(WeakPush, FullPush, MathF.Abs(wheel.Fx));
        return MathF.Max(0f, wheel.slipVelo - LeastSlip) + push * MathF.Min(TreadSpeed(wheel), 2f + TreadSpeed(wheel) * 0.35f);
    }

    protected override void OnLateFrame()
    {
        if (Quality.ShaderLevel == TyreShade.PlainPictures) return; // a processor that draws by itself would feel them
        if (!wheel.onGroundDown || wheel.broken)
        {
            fall = -wheel.wheelVelo.Y;
            return;
        }
        SurfaceHit ground = wheel.CurrentSurface;
        if (IsEarth(ground) && !waterFeeler.InWater) TearOut(ground);
        fall = 0f;
    }

    // On what is no ground, such as a crushed car, the wheel still knows the surface that it stood on before.
    private static bool IsEarth(in SurfaceHit ground) =>
        ground.surface.Exists() && ReferenceEquals(ground.collider, ground.rayCastHit.Collider) && ground.surface.crumbles > 0f;

    private void TearOut(in SurfaceHit ground)
    {
        float softness = Numbers.Clamp01((1f - ground.hitData.viscosity) * 3f), crumbles = ground.surface!.crumbles;
        float tread = TreadSpeed(wheel);
        due += MathF.Min((TornBy(wheel) + tread * softness * 0.6f) * LumpsPerMetre, MostLumps) * crumbles * share * Clock.Delta;
        if (due < 1f && fall < LeastFall) return;
        soil = WheelEffectsController.SoilOf(ground.surface.GetColorAt(wheel.modelPosition));
        for (; due >= 1f; due--) Throw(Numbers.Clamp(MathF.Max(tread, wheel.slipVelo), SlowestThrow, FastestThrow), softness);
        if (fall > LeastFall) Scatter((int)(MathF.Min(fall * 5f, MostThrown) * crumbles * share * Numbers.Lerp(0.4f, 1f, softness)), softness);
    }

    private void Throw(float speed, float softness)
    {
        var random = Numbers.Random;
        Vector3 back = -wheel.signedHubForward, aside = wheel.hubRight;
        if (Vector3.Dot(aside, wheel.modelPosition - wheel.body.Placement.Position) < 0f) aside = -aside; // away from the truck
        // How far round the tyre it sticks: wet earth goes up with the tread, and dry earth lets go sooner.
        float round = random.Next(0.7f, Numbers.Lerp(1.25f, 1.35f, softness)), across = random.Next(-0.45f, 0.5f);
        var (up, down) = MathF.SinCos(round);
        Vector3 place = wheel.modelPosition + (back * up - Vector3.UnitY * down) * wheel.wheelRadius + aside * (wheel.width * across);
        Vector3 thrown = (back * down + Vector3.UnitY * up + aside * random.Next(0f, 0.45f)) * (speed * random.Next(0.45f, 1.05f));
        float seconds = random.Next(0.8f, LongestFlight);
        // The outer half of a tyre stands clear of the body.
        if (across < 0f) seconds = MathF.Min(seconds, UntilFender(place.Y - wheel.modelPosition.Y, up * wheel.wheelRadius, thrown.Y, speed * down));
        Fly(place - wheel.wheelVelo * (random.NextFloat() * Clock.Delta), wheel.wheelVelo * Carried + thrown, seconds, softness);
    }

    private static float TreadSpeed(Wheel wheel) => MathF.Abs(wheel.angularVelocity) * wheel.wheelRadius;

    // The tyre presses the earth out from under itself.
    private void Scatter(int count, float softness)
    {
        var random = Numbers.Random;
        for (int i = 0; i < count; i++)
        {
            var (z, x) = MathF.SinCos(random.Next(0f, MathF.Tau));
            var outwards = new Vector3(x, 0f, z);
            Vector3 thrown = (outwards * random.Next(0.3f, 0.9f) + Vector3.UnitY * random.Next(0.25f, Numbers.Lerp(0.5f, 0.85f, softness))) * MathF.Min(fall, 9f);
            Vector3 place = wheel.modelPosition - Vector3.UnitY * (wheel.wheelRadius * 0.9f) + outwards * (wheel.width * 0.6f);
            Fly(place, wheel.wheelVelo with { Y = 0f } * 0.6f + thrown, random.Next(0.7f, LongestFlight), softness);
        }
    }

    // A lump, and a clod that has come off it.
    private void Fly(Vector3 place, Vector3 velocity, float seconds, float softness)
    {
        var random = Numbers.Random;
        Color own = soil * random.Next(0.72f, 1f); // from below, where it is damp
        lumps.Emit(new ParticleStart
        {
            Position = place, Velocity = velocity, Lifetime = seconds, Color = own.WithAlpha(1f),
            Size = random.Next(0.3f, 0.62f) * Numbers.Lerp(0.9f, 1.5f, softness),
        });
        clods.Emit(new ParticleStart
        {
            Position = place, Velocity = velocity * random.Next(0.9f, 1.1f) + random.InsideSphere(), Lifetime = seconds * 1.2f, Color = own.WithAlpha(1f),
            Size = MathF.Pow(random.NextFloat(), 3f) * 0.16f + 0.035f,
        });
    }

    /// <summary>Seconds until something thrown up behind the wheel meets the fender or the floor above it.</summary>
    private float UntilFender(float height, float behind, float rise, float backwards)
    {
        const float Fall = 9.81f;
        float way = wheel.wheelRadius * FenderHeight - height, rest = rise * rise - 2f * Fall * way;
        if (rise <= 0f || rest < 0f) return float.PositiveInfinity; // it never gets so high
        float seconds = (rise - MathF.Sqrt(rest)) / Fall;
        return wheel.wheelPos <= WheelPos.FRONT_RIGHT || behind + backwards * seconds < wheel.wheelRadius * Overhang ? seconds : float.PositiveInfinity;
    }

    private void Leave(RayHit hit) => marks.Emit(new ParticleStart
    {
        Position = hit.Point, Velocity = hit.Normal * ParticleEffects.SplatCreep, Color = soil.WithAlpha(0.9f),
    });

    private ParticleEmitter Make(string template, float most)
    {
        var emitter = TemplateStore.Make(template, Placement).GetComponent<ParticleEmitter>()!;
        (emitter.Rate, emitter.Maximum) = (0f, (int)(most * share) + 1);
        return emitter;
    }
}
