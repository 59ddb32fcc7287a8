using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DestructableCaravan : DestructableSwap
{
    public const int MIN_IMPULSE_MAGNITUDE_HIT_PARTICLE = 200;

    /// <summary>Raised for each piece that has come off, always with the number 1.</summary>
    public static readonly GlobalEventHandler<Destructable, int> OnCaravanBreak = new();

    /// <summary>Effects that are copied for a smash, and for a knock that the caravan withstands.</summary>
    public ParticleEmitter? onBreak,
        onHit;

    public string audioClipGroup = "";

    /// <param name="velocity">Moves the effect on by what it covers in a tenth of a second.</param>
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
        float impulse = contact.Impulse;
        var point = contact.Points[0];
        base.OnContactBegin(contact);
        // The impulse itself would put the effect hundreds of metres away, so the speed that it gives the caravan is
        // used.
        Vector3 velocity = point.Normal * (impulse / body.Mass);
        if (impulse > breakImpulseMagnitude)
            Effect(onBreak, point.Position, velocity);
        else if (impulse > MIN_IMPULSE_MAGNITUDE_HIT_PARTICLE)
            Effect(onHit, point.Position, velocity);
    }

    protected override void OnCollisionSwap() => OnCaravanBreak.Invoke(this, 1);
}
