using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// The mark a wheel leaves behind. It is laid wherever the tyre rolls, not only where it slips.
public sealed partial class Wheel
{
    // Set by the code that builds the vehicle
    public bool isSkidMark = true,
        isSkidSmoke = true;

    /// <summary>Tyres smoke only on a vehicle that gives them an emitter.</summary>
    public ParticleEmitter? skidSmoke;

    // State
    public int lastSkid = -1,
        prevlastSkid = -1; // indexes in the ring of marks; -1 begins a new trail
    public bool hasFadeIn = true; // for the next mark

    // Results
    public float slipSkidAmount, // always 1 on the ground: marks don't depend on slip
        slipSmokeAmount;

    private const float PuffsPerSecond = 30f;

    private readonly SeededRandom smokeChance = new(13); // its own, so that no smoke changes what follows in a run
    private Skidmarks? skidmarks;
    private float puffsDue;

    public void SetSkidMarks(Skidmarks? marks, Texture? tread)
    {
        skidmarks = marks;
        if (tread.Exists())
            marks?.SetTexture(tread, new Vector4(1f, 0.5f, 0f, 0f));
        ResetSkidmarkCount();
    }

    /// <summary>Begins a new trail, after the ring of marks has changed its size.</summary>
    public void ResetSkidmarkCount()
    {
        hasFadeIn = true;
        lastSkid = prevlastSkid = -1;
    }

    protected override void OnDisabled() => ResetSkidmarkCount();

    private void LaySkidMark(in RayHit hit)
    {
        if (hit.Collider.SceneObject.Layer != LayerTable.T4m)
        {
            hasFadeIn = true;
            return;
        }
        if (skidmarks is null || !isSkidMark)
            return;
        slipSkidAmount = 1f;
        if (surfaceHit.surface is { IsSoft: true })
            hasFadeIn = false; // soft ground shows its ruts itself
        else if (skidmarks.AddSkidMark(hit.Point, hit.Normal, width * 0.6f, hasFadeIn, ref lastSkid, ref prevlastSkid))
            hasFadeIn = false;
    }

    private void PuffSmoke()
    {
        if (skidSmoke == null || !isSkidSmoke || slipVeloSmoke <= slipVeloThreshold)
            return;
        slipSmokeAmount = (slipVeloSmoke - slipVeloThreshold) / 15f;
        for (puffsDue += Clock.Delta * PuffsPerSecond; puffsDue >= 1f; puffsDue--)
            Puff(skidSmoke);
    }

    private void Puff(ParticleEmitter skidSmoke) =>
        skidSmoke.Emit(
            new ParticleStart
            {
                Position =
                    surfaceHit.rayCastHit.Point
                    + new Vector3(
                        smokeChance.Next(-0.1f, 0.1f),
                        smokeChance.Next(-0.1f, 0.1f),
                        smokeChance.Next(-0.1f, 0.1f)
                    ),
                Velocity = body.Velocity + new Vector3(0f, 0.5f, 0f) + wheelVelo * 0.05f,
                Size =
                    smokeChance.Next(skidSmoke.Size.Min, skidSmoke.Size.Max)
                    * Numbers.Clamp(0.1f * slipSmokeAmount, 0.5f, 1f),
                Lifetime = smokeChance.Next(skidSmoke.Lifetime.Min, skidSmoke.Lifetime.Max),
                Color = Color.White,
            }
        );

    private void EndSkidMark()
    {
        lastSkid = -1;
        hasFadeIn = true;
    }
}
