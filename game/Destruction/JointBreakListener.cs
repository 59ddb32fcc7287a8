using EngineLayer;

namespace FOZ;

/// <summary>Tells a structure what happens to one of its pieces.</summary>
public class JointBreakListener : Component
{
    private JointDestructible genericDestructible = null!;

    protected override void OnCreated() => genericDestructible = GetComponentInParents<JointDestructible>()!;

    protected override void OnContactBegin(Contact contact) => genericDestructible.JointCollision(contact);

    protected override void OnJointTorn(float force) => genericDestructible.BreakJoint(Placement.Position);
}
