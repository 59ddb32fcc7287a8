using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DestructableCaravan : DestructableSwap
{
    public const int MIN_IMPULSE_MAGNITUDE_HIT_PARTICLE = 200;

    /// <summary>With the number of pieces that have come off: 1, for each of them.</summary>
    public static readonly GlobalEventHandler<Destructable, int> OnCaravanBreak = new();

    /// <summary>Copied for a smash, and for a knock that it stands up to.</summary>
    public ParticleEmitter? onBreak, onHit;

    public string audioClipGroup = "";

    /// <param name="velocity">The effect begins a tenth of a second further on.</param>
    public void Effect(ParticleEmitter? particle, Vector3 position, Vector3 velocity)
    {
        if (particle.Exists())
        {
            var copy = particle.SceneObject.Copy();
            copy.Placement.Position = position + velocity * 0.1f;
            copy.SetActive(true);
            copy.GetComponent<ParticleEmitter>()!.Play();
            DestroyAfter(copy, particle.Lifetime.Max);
        }
        audio?.PlayOneShotAtLocation(audioClipGroup, position);
    }

    protected override void OnContactBegin(Contact contact)
    {
        var (impulse, point) = (contact.Impulse, contact.Points[0]);
        base.OnContactBegin(contact);
        // The impulse itself would put the effect hundreds of metres away: it counts by the speed that it gives.
        Vector3 velocity = point.Normal * (impulse / body.Mass);
        if (impulse > breakImpulseMagnitude) Effect(onBreak, point.Position, velocity);
        else if (impulse > MIN_IMPULSE_MAGNITUDE_HIT_PARTICLE) Effect(onHit, point.Position, velocity);
    }

    protected override void OnCollisionSwap() => OnCaravanBreak.Invoke(this, 1);
}
