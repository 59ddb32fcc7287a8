/*
 * Turns and scales an arrow towards a target. The caller supplies positions through SetArrowTarget
 * and asks for visibility through ShowArrow; both only store values. The Follow routine, started
 * by the constructor, reads them each frame and moves the widgets gradually.
 */
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>An arrow that shows a lost driver the way.</summary>
public class ArrowHUD : GameMenu<ArrowHUDUI>
{
    public const string AssetPath = "UI/InGame/ArrowHUD";

    private const float ScaleTime = 0.75f; // seconds

    private Vector3 targetPosition,
        contextPosition,
        contextForward;
    /// <summary>
    /// The size is 0 or 1, and sinceChange counts the seconds since it last switched.
    /// </summary>
    private float targetSize,
        sinceChange;

    public ArrowHUD()
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        // Starts at nothing, to match the initial target size of 0.
        UI.arrowScale.LocalScale = Vector3.Zero;
        UI.StartRoutine(Follow());
    }

    /// <summary>
    /// Tells what was last asked for, so it is already false while the arrow is still shrinking.
    /// </summary>
    public bool ArrowVisible => targetSize != 0f;

    /// <summary>Degrees from straight ahead; positive to the right.</summary>
    public float Angle { get; private set; }

    /// <param name="contextPosition">The point from which the arrow takes its bearing.</param>
    /// <param name="contextForward">The direction that is up on the screen.</param>
    public void SetArrowTarget(Vector3 position, Vector3 contextPosition, Vector3 contextForward)
    {
        targetPosition = position;
        this.contextPosition = contextPosition;
        this.contextForward = contextForward;
    }

    public void ShowArrow(bool visible)
    {
        // A repeated request is ignored, or a caller that asks each frame would keep restarting
        // the easing.
        if (visible != ArrowVisible)
            (targetSize, sinceChange) = (visible ? 1f : 0f, 0f);
    }

    private IEnumerator Follow()
    {
        while (true)
        {
            // Both directions are flattened, so that hills don't affect the bearing.
            Angle = Vectors.AngleSigned(
                contextForward.RemoveY(),
                (targetPosition - contextPosition).RemoveY(),
                Vector3.UnitY
            );
            // The sign is turned because a positive angle means right, while a positive turn about
            // Z is anticlockwise.
            UI.arrowTransform.LocalRotation = Rotations.Slerp(
                UI.arrowTransform.LocalRotation,
                Rotations.Euler(0f, 0f, -Angle),
                Clock.Delta * UI.arrowDamping
            );
            // After 0.375 of the 0.75 seconds, the ratio below is 0.5; from then on the easing
            // gets stronger until it is complete.
            sinceChange += Clock.Delta;
            float closed = OrbitMotion.Closed(Numbers.Smooth(sinceChange / ScaleTime), Clock.Delta);
            UI.arrowScale.LocalScale = new Vector3(Numbers.Lerp(UI.arrowScale.LocalScale.X, targetSize, closed));
            yield return null;
        }
    }
}
