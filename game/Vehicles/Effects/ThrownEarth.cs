using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The earth that one truck throws up, and the marks that it leaves where it comes down: crumbs and clods from a track,
/// with torn mud among them from a bog. All wheels share it, as each kind of particle costs a draw call.
/// </summary>
public sealed class ThrownEarth : Component
{
    private const int Room = 480; // for each kind
    private const float LandingShare = 0.3f; // of the handfuls: each costs a ray a frame
    private const float Damp = 0.68f; // brightness of earth from below, relative to what the sun has dried
    private const float CrumbsInMud = 0.4f; // crumbs beside each shred of mud

    private readonly SeededRandom random = new(7);
    private ParticleEmitter crumbs = null!,
        shreds = null!,
        marks = null!;

    /// <summary>
    /// The share of the possible earth that is thrown up, which is smaller for trucks that are seen from afar.
    /// </summary>
    public float Share { get; private set; }

    internal int FlyingCount => crumbs.Count + shreds.Count;

    /// <summary>The number of marks on the ground that can still be seen.</summary>
    internal int MarkCount => marks.Count;

    public static ThrownEarth AddTo(SceneObject truck, float share)
    {
        var earth = truck.AddComponent<ThrownEarth>();
        earth.Share = share;
        return earth;
    }

    /// <param name="seconds">How long the earth flies, unless it lands before.</param>
    internal void Throw(in WheelGround ground, Vector3 place, Vector3 velocity, float seconds)
    {
        Color soil =
            WheelGround.SoilOf(ground.Colour ?? default)
            * (Numbers.Lerp(Damp, 1f, ground.Softness) * random.Next(0.8f, 1.1f));
        var start = new ParticleStart
        {
            Position = place,
            Velocity = velocity,
            Lifetime = seconds,
            Color = soil.WithAlpha(1f),
        };
        float size = random.Next(0.35f, 0.65f);
        // On a computer that draws without a graphics card, each torn shred and each crumb that looks for the ground
        // would cost too much.
        bool isPlain = Quality.ShaderLevel == TyreShade.PlainPictures,
            isMud = !isPlain && random.NextFloat() < ground.Softness;
        crumbs.HitShare = isPlain ? 0f : LandingShare;
        if (isMud)
            shreds.Emit(start with { Size = size });
        if (!isMud || random.NextFloat() < CrumbsInMud)
            crumbs.Emit(
                start with
                {
                    Velocity = velocity * random.Next(0.9f, 1.1f) + random.InsideSphere(),
                    Size = size,
                }
            );
    }

    protected override void OnCreated()
    {
        crumbs = Make("Earth");
        shreds = Make("Shreds");
        marks = Make("Splat");
        crumbs.HitMask = 1 << LayerTable.T4m;
        crumbs.HitShare = LandingShare;
        crumbs.ParticleHit += Leave;
    }

    private void Leave(RayHit hit)
    {
        if (!Surfaces.GetByCollider(hit.Collider, out var surface))
            return;
        Color soil = WheelGround.SoilOf(surface!.GetColorAt(hit.Point)) * Damp;
        marks.Emit(
            new ParticleStart
            {
                Position = hit.Point,
                Velocity = hit.Normal * ParticleEffects.SplatCreep,
                Color = soil.WithAlpha(1f),
            }
        );
    }

    private ParticleEmitter Make(string kind)
    {
        var emitter = TemplateStore.Make("Particles/" + kind, Placement).GetComponent<ParticleEmitter>()!;
        emitter.Rate = 0f;
        emitter.Maximum = Room;
        return emitter;
    }
}
