using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One side of a gate. It stands, however the mud under it moves, until something hits it.</summary>
public class MudBoggingPole : Destructable
{
    private PhysicsBody rbody = null!;
    private bool knockedOver;

    protected override void OnCreated()
    {
        rbody = GetComponent<PhysicsBody>()!;
        rbody.HasGravity = false;
        rbody.Sleep();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (knockedOver || !contact.OtherBody.Exists())
            return;
        base.OnContactBegin(contact);
        foreach (var piece in Placement.IterateAllChildrenRecursive().Append(Placement))
            if (piece.SceneObject.Layer == GameLayers.T4mLayer)
                piece.SceneObject.Layer = GameLayers.DynamicLayer;
        rbody.HasGravity = true;
        knockedOver = true;
    }
}
