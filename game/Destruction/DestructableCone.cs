using EngineLayer;

namespace FOZ;

public class DestructableCone : Destructable
{
    /// <summary>Whether a moving body has hit it. The ground doesn't count.</summary>
    public bool Hit { get; private set; }

    protected override void OnContactBegin(Contact contact)
    {
        base.OnContactBegin(contact);
        Hit |= contact.OtherBody.Exists();
    }
}
