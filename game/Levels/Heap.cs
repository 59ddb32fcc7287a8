using EngineLayer;

namespace FOZ;

/// <summary>
/// Loose things that are piled up. They fall apart as soon as anything runs into them, which scores nothing.
/// </summary>
public sealed class Heap : DestructableSwap
{
    /// <summary>The effect of its collapse. It waits below the heap, switched off.</summary>
    public ParticleEmitter? dust;

    /// <summary>What is heard when it falls apart; soft things only thump.</summary>
    public string? audioClipGroup;

    protected override void OnCreated() => breakImpulseMagnitude = -1; // the softest touch will do

    protected override void OnContactBegin(Contact contact)
    {
        if (!contact.OtherBody.Exists())
            return; // the ground, where that isn't even
        base.OnContactBegin(contact);
        if (audioClipGroup is not null)
            audio?.PlayOneShotAtLocation(audioClipGroup, contact.Points[0].Position);
        if (!dust.Exists())
            return;
        dust.Placement.SetParent(null);
        dust.Placement.Position = contact.Points[0].Position;
        dust.SceneObject.SetActive(true);
        dust.Play();
        DestroyAfter(dust.SceneObject, dust.Lifetime.Max);
    }
}
