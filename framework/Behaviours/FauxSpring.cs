using System.Numerics;
using EngineLayer;

/// <summary>
/// Lets its object trail behind a body like a weight on a spring: a driver's head and elbows sway with the truck. While
/// it is disabled, the object stays where it is.
/// </summary>
public class FauxSpring : Component
{
    public PhysicsBody anchor = null!; // the body whose acceleration throws the weight about
    public float springWeight,
        stiffness,
        damping;
    public float reach = float.PositiveInfinity; // how far it can be thrown from where it rests, in metres

    private Placement? origin; // where the object rests
    private Vector3 lastSpringPosition,
        lastVelocity;

    protected override void OnStarted()
    {
        origin = new SceneObject("Origin").Placement;
        origin.SetParent(Placement.Parent);
        origin.SetPose(Placement.Position, Placement.Rotation);
        Placement.SetParent(origin);
        Remember();
    }

    protected override void OnEnabled()
    {
        if (origin.Exists())
            Remember(); // what happened meanwhile must not throw the object now
    }

    protected override void OnStep()
    {
        Vector3 acceleration = (anchor.Velocity - lastVelocity) / Clock.StepLength;
        Vector3 ownVelocity = (Placement.Position - lastSpringPosition) / Clock.StepLength;
        Vector3 pull = origin!.Position - Placement.Position;
        Remember();
        ApplyForce(pull * stiffness - ownVelocity * damping - acceleration * anchor.Mass);
        Placement.LocalPosition = Vectors.ClampLength(Placement.LocalPosition, reach);
    }

    protected override void OnDevDraw()
    {
        DevOverlay.Sphere(origin!.Position, 0.05f, Color.Blue);
        DevOverlay.Line(Placement.Position, origin.Position, Color.Yellow);
    }

    public void ApplyForce(Vector3 force) =>
        Placement.Position += force * (Clock.StepLength * Clock.StepLength / springWeight);

    private void Remember() => (lastVelocity, lastSpringPosition) = (anchor.Velocity, Placement.Position);
}
