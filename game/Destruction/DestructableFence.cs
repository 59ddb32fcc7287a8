using EngineLayer;

namespace FOZ;

/// <summary>A length of fence that stands by sleeping, until something wakes it.</summary>
public class DestructableFence : Destructable
{
    /// <summary>True from its first contact on, whatever that was with.</summary>
    public bool Destroyed { get; private set; }

    protected override void OnCreated() => GetComponent<PhysicsBody>()!.Sleep();

    protected override void OnContactBegin(Contact contact)
    {
        base.OnContactBegin(contact);
        Destroyed = true;
    }
}
