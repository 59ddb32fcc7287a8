/*
 * Turns and zooms a camera round a target that stays on its line of sight. UpdateCameraVelocity
 * only gathers drag input; Update then has Orbit turn the camera by it, let the speed fade and
 * draw the position towards the one that GetDesiredPosition finds behind the new view direction.
 * That method holds the rule for the distance, between the blanket and the wall of the restrictor.
 * SetPosition and SetNormalizedDistance use it too, but jump there without smoothing.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The garage's view of a truck: dragged round it, always inside the room's restrictor and outside the truck's blanket.
/// </summary>
public class CameraMenuOrbit : Cameras.Behaviour
{
    public const float NEAR_CLIP_MIN = 0.28f,
        ASPECT_4_3_MAX_DIST_NEAR_CLIP = 1f,
        ASPECT_2_1_MAX_DIST_NEAR_CLIP = 0.6f;

    /// <summary>Metres that a wide view keeps from the wall, since its edges would reach through it.</summary>
    public const float ASPECT_2_1_MAX_DIST_SUBTRAHEND = 0.68f;
    /// <summary>
    /// The least distance from the target in metres, even where the blanket would let the camera
    /// nearer.
    /// </summary>
    public const float NEAR_ZOOM_DISTANCE = 3.15f;

    private const float Dampening = 0.9f,
        SmoothingZoom = 0.77f; // for each tick
    private const float BlanketClearance = 1f,
        BeyondBlanket = 500f;

    private readonly Collider cameraRestrictor,
        collider;
    private readonly Vector2 speed;
    private readonly float yMaxLimit;
    private Placement target;
    private float yMinLimit,
        normalizedCameraDist;
    private Vector2 velocity; // of yaw and pitch, in degrees a tick

    /// <param name="collider">The blanket round the truck.</param>
    public CameraMenuOrbit(
        string name,
        Placement target,
        Collider cameraRestrictor,
        Collider collider,
        Vector3 pos,
        float normalizedCameraDist,
        float minAngle,
        float maxAngle,
        float xSpeed,
        float ySpeed,
        bool canZoom
    )
        : base(name)
    {
        this.target = target.Exists() ? target : throw new ArgumentNullException(nameof(target));
        this.cameraRestrictor = cameraRestrictor.Exists()
            ? cameraRestrictor
            : throw new ArgumentNullException(nameof(cameraRestrictor));
        this.collider = collider.Exists() ? collider : throw new ArgumentNullException(nameof(collider));
        // Stored without the property's clamp, so a value outside 0 to 1 makes SetPosition below
        // throw.
        this.normalizedCameraDist = normalizedCameraDist;
        (yMinLimit, yMaxLimit) = (minAngle, maxAngle);
        speed = new Vector2(xSpeed, ySpeed);
        CanZoom = canZoom;
        // Comes last, because it reads the target, both colliders and the zoom.
        SetPosition(pos, true);
    }

    public static float MaximumNearClipValue => MathF.Max(ASPECT_4_3_MAX_DIST_NEAR_CLIP, ASPECT_2_1_MAX_DIST_NEAR_CLIP);

    public Placement Target => target;
    public bool CanZoom { get; set; }

    /// <summary>The distance to the target: 0 is as near as the camera may come, 1 as far as it may go.</summary>
    public float NormalizedCameraDist
    {
        get => normalizedCameraDist;
        // Only sets the aim; Orbit glides there over the following frames.
        set => normalizedCameraDist = Numbers.Clamp01(value);
    }

    /// <summary>0 for a screen of 4:3, 1 for one a little wider than 2:1.</summary>
    public static float InverseLerpAspectRatio(float aspectRatio) => Numbers.InverseLerp(1.3333f, 2.0556f, aspectRatio);

    /// <summary>
    /// A 16:9 screen lies about 0.615 of the way, so its view keeps some 0.42 metres from the wall.
    /// </summary>
    public static float GetDistanceSubtrahend(float aspectRatio) =>
        InverseLerpAspectRatio(aspectRatio) * ASPECT_2_1_MAX_DIST_SUBTRAHEND;

    /// <summary>
    /// The near plane moves out with the zoom: from 0.28 close up to 1 at the far end on 4:3, or
    /// about 0.75 on 16:9.
    /// </summary>
    public static float CalculateNearClip(float normalizedDistance, float aspectRatio)
    {
        float atWall = Numbers.Lerp(
            ASPECT_4_3_MAX_DIST_NEAR_CLIP,
            ASPECT_2_1_MAX_DIST_NEAR_CLIP,
            InverseLerpAspectRatio(aspectRatio)
        );
        return Numbers.Lerp(NEAR_CLIP_MIN, atWall, normalizedDistance);
    }

    public void SetTarget(Placement target) => this.target = target;

    public void SetYMinLimit(float angle) => yMinLimit = angle;

    /// <summary>Goes at once to the side of the target that a position is on, as far away as the zoom says.</summary>
    public void SetPosition(Vector3 position, bool setRotation)
    {
        // A position on the target itself gives no direction, so the camera then goes behind the
        // target.
        Vector3 direction = position == target.Position ? target.Forward : target.Position - position;
        Position = GetDesiredPosition(direction, normalizedCameraDist);
        // If the rotation is left alone, the next Orbit goes by the old Forward and draws the
        // camera to the line behind that.
        if (setRotation)
            Rotation = Rotations.Look(direction);
    }

    /// <summary>Zooms at once.</summary>
    public void SetNormalizedDistance(float value)
    {
        NormalizedCameraDist = value;
        Position = GetDesiredPosition(Forward, normalizedCameraDist);
    }

    public void UpdateCameraVelocity(Vector2 input) => velocity += new Vector2(input.X, -input.Y) * speed;

    /// <param name="rotation">The rotation with which a camera there looks back at the target.</param>
    public bool TryGetPointOnRestrictor(Vector3 direction, out Vector3 point, out Quaternion rotation)
    {
        bool isHit = CameraRestrictors.TryFindWall(cameraRestrictor, target.Position, direction, out point);
        // After a miss the rotation is all zeros, which is not even the identity, so use it only
        // when the result is true.
        rotation = isHit ? Rotations.Look(target.Position - point) : default;
        return isHit;
    }

    public Vector3 GetPointOnRestrictor(Vector3 direction) =>
        CameraRestrictors.TryFindWall(cameraRestrictor, target.Position, direction, out var point, 100f)
            ? point
            : throw new InvalidOperationException(
                "Unable to find a suitable raycast hit on the camera restrictor. This should never occur"
            );

    public Vector3 GetDesiredPosition(Vector3 forward, float normalizedDistance)
    {
        // Written as a negated range so that NaN is refused as well.
        if (normalizedDistance is not (>= 0f and <= 1f))
            throw new ArgumentOutOfRangeException(
                nameof(normalizedDistance),
                "Value must be in range [0-1] (inclusive)"
            );
        Vector3 centre = target.Position,
            direction = Vectors.Normalise(forward);
        float outer = Vector3.Distance(
            CameraRestrictors.WallOr(cameraRestrictor, centre, centre - direction * NEAR_ZOOM_DISTANCE),
            centre
        );
        // The ray starts far out on the camera's side and runs inwards, so that it meets the face
        // of the blanket turned to the camera. A miss leaves only NEAR_ZOOM_DISTANCE as the lower
        // bound.
        bool meetsBlanket = collider.Raycast(
            new Ray(centre - direction * BeyondBlanket, direction),
            2f * BeyondBlanket,
            out var blanket
        );
        float inner = meetsBlanket ? Vector3.Distance(blanket.Point, centre) : 0f;
        float near = Numbers.Clamp(inner + BlanketClearance, NEAR_ZOOM_DISTANCE, outer);
        // With the blanket at 2.5 and the wall at 6 metres, a 16:9 view ranges from 3.5 to 5.58,
        // and a zoom of 0.5 gives 4.54. In a tight spot far would drop below near; the maximum
        // makes them equal, and zooming has no effect there.
        float far = MathF.Max(near, outer - GetDistanceSubtrahend(Aspect));
        return centre - direction * Numbers.Lerp(near, far, normalizedDistance);
    }

    /// <summary>
    /// Drag input may have piled up while Update wasn't running, and would swing the view at once.
    /// </summary>
    public override void OnSelect() => velocity = Vector2.Zero;

    public override void OnTransitionEnd() => velocity = Vector2.Zero;

    public override void Update(float timeDeltaTime)
    {
        if (!cameraRestrictor.Exists())
            EngineLog.Warning(
                "The camera restrictor required for this orbit-camera no longer exists. Was this intentional?"
            );
        else if (!target.Exists())
            EngineLog.Warning("The target required for this orbit-camera no longer exists. Was this intentional?");
        else if (timeDeltaTime > 0f)
            Orbit(timeDeltaTime);
    }

    /// <summary>
    /// Needs seconds above 0, because it divides by the travel reckoned from them.
    /// </summary>
    private void Orbit(float seconds)
    {
        float travel = OrbitMotion.Travel(Dampening, seconds);
        Vector2 turn = velocity * travel;
        turn.Y = OrbitMotion.LimitPitch(this, turn.Y, yMinLimit, yMaxLimit);
        // Yaw about the world's axis and pitch about the camera's own keep the horizon level.
        Rotate(new Vector3(0f, turn.X, 0f), Space.World);
        Rotate(new Vector3(turn.Y, 0f, 0f), Space.Self);
        // Reckoned back from the turn after its limit, so speed that the limit has cut off is lost
        // and doesn't go on pressing against it.
        velocity = turn / travel * OrbitMotion.Kept(Dampening, seconds);
        Position = Vectors.Lerp(
            Position,
            GetDesiredPosition(Forward, normalizedCameraDist),
            OrbitMotion.Closed(SmoothingZoom, seconds)
        );
        // Goes by the zoom aimed at, not the distance reached so far.
        NearClipPlane = CalculateNearClip(normalizedCameraDist, Aspect);
    }
}
