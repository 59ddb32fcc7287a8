using EngineLayer;
using FOZ.Damage;

namespace FOZ;

/// <summary>For trying damage on something that is no truck.</summary>
public class TestCollisionListener : Component
{
    public DamageTargetController? controller;

    protected override void OnContactBegin(Contact contact) => controller?.OnCollisionEnter(contact);
}
