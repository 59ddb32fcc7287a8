using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Stands as one body until it is hit hard enough; then the bodies below it take its place, for good.
/// </summary>
public class DestructableSwap : Destructable
{
    /// <summary>The largest impulse that it withstands, in newton seconds.</summary>
    public int breakImpulseMagnitude;

    protected PhysicsBody body = null!;

    private SceneObject[] swapObjects = [];

    protected override void OnStarted()
    {
        body = GetComponent<PhysicsBody>()!;
        swapObjects =
        [
            .. GetComponentsInChildren<PhysicsBody>(includeInactive: true)
                .Where(piece => piece != body)
                .Select(piece => piece.SceneObject),
        ];
        foreach (var piece in swapObjects)
            piece.SetActive(false);
    }

    protected override void OnContactBegin(Contact contact)
    {
        base.OnContactBegin(contact);
        if (contact.Impulse <= breakImpulseMagnitude)
            return;
        foreach (var piece in swapObjects)
        {
            piece.Placement.SetParent(null);
            piece.SetActive(true);
            piece.AddComponent<Debris>(); // the mark on the whole body disappears with it
            // The pieces fly on at the speed that the blow gave to the whole. At rest they would be hit a second time.
            piece.GetComponent<PhysicsBody>()!.Velocity = body.VelocityAt(piece.Placement.Position);
            OnCollisionSwap();
            foreach (var child in piece.Placement.Children)
                child.LocalScale = Vector3.One;
        }
        gameObject.SetActive(false);
    }

    /// <summary>Called once for each piece.</summary>
    protected virtual void OnCollisionSwap() { }
}
