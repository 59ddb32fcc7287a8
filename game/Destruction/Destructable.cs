using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Something in a level that is there to be hit.</summary>
public class Destructable : Entity
{
    /// <summary>
    /// Raised for every hit by a moving body. The contact object is reused, so copy what is to be kept.
    /// </summary>
    public static readonly GlobalEventHandler<Destructable, Contact> OnCollision = new();

    /// <summary>
    /// The friction of pieces that have come loose. With more, they jam between a truck and the ground or a wall.
    /// </summary>
    public const float LooseFriction = 0.1f;

    private const float LoudestHit = 8f; // metres a second

    /// <summary>Plays the sounds of the object. If null, it breaks in silence.</summary>
    protected IAudio? audio;

    private Debris? debris;

    public void SetAudio(IAudio audio) => this.audio = audio;

    protected override void OnContactBegin(Contact contact)
    {
        if (!contact.OtherBody.Exists())
            return;
        if (!debris.Exists())
            audio?.PlayOneShotAtLocation(
                "thump",
                contact.Points[0].Position,
                Numbers.Clamp01(contact.RelativeVelocity.Length() / LoudestHit)
            );
        MarkAsDebris();
        OnCollision.Invoke(this, contact);
    }

    protected void MarkAsDebris()
    {
        if (!debris.Exists())
            debris = gameObject.AddComponent<Debris>();
    }

    /// <summary>Marks what has been hit, so that it can be cleared off a track.</summary>
    public sealed class Debris : Component;

    /// <summary>The state of one breakable part, with those that hang on it.</summary>
    public sealed class Destruct
    {
        public SceneObject? gameObject;
        public List<Destruct> children = [];
        public Collider[] colliders = [];
        public float damage,
            size;
        public int mass;
        public bool destroyed;
    }
}
