using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Lets the post of a split light fall as soon as anything runs into it. Until then it hovers, so that no unevenness of
/// the ground can tip it over.
/// </summary>
public sealed class SplitPost : Destructable
{
    private PhysicsBody body = null!;
    private Vector3 place;
    private Quaternion upright;

    /// <summary>
    /// Puts the post back in its place, for the next race. It leaves the scene until it is enabled: a body that stayed
    /// would go on falling for a while.
    /// </summary>
    public void StandUp()
    {
        SceneObject.SetActive(false);
        Placement.SetPose(place, upright);
        body.Velocity = body.AngularVelocity = Vector3.Zero;
        body.HasGravity = false;
        DestroyNow(GetComponent<Debris>()); // or nobody would hear it fall again
    }

    protected override void OnCreated()
    {
        body = GetComponent<PhysicsBody>()!;
        body.HasGravity = false;
        body.Sleep();
        (place, upright) = (Placement.Position, Placement.Rotation);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!contact.OtherBody.Exists())
            return;
        base.OnContactBegin(contact);
        body.HasGravity = true;
    }
}
