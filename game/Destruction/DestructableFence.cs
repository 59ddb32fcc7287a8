using EngineLayer;

namespace FOZ;

/// <summary>A length of fence that stands by sleeping, until something wakes it.</summary>
public class DestructableFence : Destructable
{
    /// <summary>From its first contact on, with whatever that was.</summary>
    public bool Destroyed { get; private set; }

    protected override void OnCreated() => GetComponent<PhysicsBody>()!.Sleep();

    protected override void OnContactBegin(Contact contact)
    {
        base.OnContactBegin(contact);
        Destroyed = true;
    }
}
