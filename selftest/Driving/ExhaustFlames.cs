/*
 * Throws a few flame particles out of each exhaust outlet when Burst is called, with the outlets,
 * body and one shared emitter that OnCreated has looked up.
 */
using EngineLayer;

namespace FOZ.Tests;

/// <summary>Fire from the pipes when the engine bangs.</summary>
public sealed class ExhaustFlames : Component
{
    private const int Puffs = 3; // from each pipe
    private const float FlameSpeed = 3.5f, LongestBurn = 0.22f; // metres a second, seconds

    private Placement[] outlets = [];
    private ParticleEmitter fire = null!;
    private PhysicsBody body = null!;

    protected override void OnCreated()
    {
        body = GetComponent<PhysicsBody>()!;
        // Without an exhaust the outlets stay empty and Burst emits nothing.
        if (GetComponentInChildren<ExhaustEntity>() is { } exhaust) outlets = exhaust.ParticlePoints;
        // At rate 0 the emitter gives off nothing by itself.
        fire = TemplateStore.Make("Particles/Flame", Placement).GetComponent<ParticleEmitter>()!;
        (fire.Rate, fire.Maximum) = (0f, 120);
    }

    public void Burst()
    {
        foreach (var outlet in outlets)
            for (int puff = 0; puff < Puffs; puff++)
            {
                // Runs 1/3, 2/3, 1: later puffs start further out, leave faster and are smaller
                // (0.5, 0.4, 0.3), on top of the truck's own velocity at the outlet.
                float share = (puff + 1f) / Puffs;
                fire.Emit(new ParticleStart
                {
                    Position = outlet.Position + outlet.Forward * (0.12f * puff),
                    Velocity = body.VelocityAt(outlet.Position) + outlet.Forward * (FlameSpeed * share),
                    Size = 0.5f - 0.1f * puff,
                    Lifetime = LongestBurn * Numbers.Random.Next(0.6f, 1f),
                });
            }
    }
}
