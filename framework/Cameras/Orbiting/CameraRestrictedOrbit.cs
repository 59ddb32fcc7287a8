using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A camera that is dragged round a point and swings on a little, but never far from where it was aimed.
/// </summary>
public class CameraRestrictedOrbit : Cameras.Behaviour
{
    private const float Dampening = 0.9f,
        SmoothingZoom = 0.8f; // for each tick

    /// <summary>How far the camera can be turned away from its aim, in degrees.</summary>
    protected float radius;
    protected Vector3 target;
    protected float minDistance,
        maxDistance = 5f;
    protected float xSpeed = 1f,
        ySpeed = 1f;

    /// <summary>The speeds of yaw and pitch, in degrees a tick.</summary>
    protected float xVelocity,
        yVelocity;

    /// <summary>Extra distance for one frame.</summary>
    protected float zoomVelocity;
    protected float minAngle,
        maxAngle;
    protected bool canZoom;

    private float distance = 0.5f,
        normalizedCameraDist = 1f;
    private Vector2 turned; // yaw and pitch since it was aimed

    public CameraRestrictedOrbit(string name)
        : base(name) { }

    public CameraRestrictedOrbit(
        string name,
        Vector3 target,
        Vector3 pos,
        Quaternion rot,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
        : base(name) =>
        Init(target, pos, rot, radius, xSpeed, ySpeed, minDistance, maxDistance, minAngle, maxAngle, canZoom);

    /// <summary>The camera's distance: 0 is the least, 1 the greatest.</summary>
    public float NormalizedCameraDist
    {
        get => normalizedCameraDist;
        set => normalizedCameraDist = Numbers.Clamp01(value);
    }
    public bool CanZoom => canZoom;
    public Vector3 Target => target;

    public void UpdateCameraVelocity(Vector2 delta)
    {
        xVelocity += delta.X * xSpeed;
        yVelocity -= delta.Y * ySpeed;
    }

    public override void Update(float timeDeltaTime)
    {
        if (timeDeltaTime <= 0f)
            return;
        float wanted = Numbers.LerpFree(minDistance, maxDistance, normalizedCameraDist) + zoomVelocity;
        distance = Numbers.Lerp(
            distance,
            Numbers.Clamp(wanted, minDistance, maxDistance),
            OrbitMotion.Closed(SmoothingZoom, timeDeltaTime)
        );
        zoomVelocity = 0f;

        float travel = OrbitMotion.Travel(Dampening, timeDeltaTime);
        Vector2 turn = new Vector2(xVelocity, yVelocity) * travel;
        if ((turned + turn).Length() > radius)
            turn = Vectors.Normalise(turned + turn) * radius - turned;
        turn.Y = OrbitMotion.LimitPitch(this, turn.Y, minAngle, maxAngle);
        turned += turn;
        Rotate(new Vector3(0f, turn.X, 0f), Space.World);
        Rotate(new Vector3(turn.Y, 0f, 0f), Space.Self);
        Position = target - Forward * distance;

        Vector2 velocity = turn / travel * OrbitMotion.Kept(Dampening, timeDeltaTime);
        (xVelocity, yVelocity) = (velocity.X, velocity.Y);
    }

    protected void Init(
        Vector3 target,
        Vector3 pos,
        Quaternion rot,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
    {
        this.target = target;
        this.radius = radius;
        (this.xSpeed, this.ySpeed) = (xSpeed, ySpeed);
        (this.minDistance, this.maxDistance) = (minDistance, maxDistance);
        (this.minAngle, this.maxAngle) = (minAngle, maxAngle);
        this.canZoom = canZoom;
        Rotation = rot;
        UpdatePosition(pos);
    }

    /// <summary>Aims at another point, from as far away as before.</summary>
    protected void UpdateTarget(Vector3 target)
    {
        this.target = target;
        LookAt(target);
        UpdatePosition(target - Forward * distance);
    }

    /// <summary>Aims from another place.</summary>
    protected void UpdatePosition(Vector3 position)
    {
        Position = position;
        LookAt(target);
        distance = Vector3.Distance(position, target);
        normalizedCameraDist = (distance - minDistance) / (maxDistance - minDistance);
        turned = Vector2.Zero;
    }
}
