/*
 * Lets a toggle button show its state by the size of its ball. Each change of state comes through
 * ShowState, which picks the target scale, and Grow either sets it at once or starts a routine
 * that approaches it over growTime.
 */
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A ball in the real material of a paint. It grows while it is chosen.</summary>
public class PaintOrb : ButtonToggle
{
    public MeshRenderer meshRenderer = null!;
    public MeshHolder meshFilter = null!;

    /// <summary>The scale that the chosen orb grows half the way to.</summary>
    public float scaleFactor = 2f;

    public float growTime = 0.1f;
    public Vector3 initialScale = Vector3.One;

    private Routine? grow;

    public MeshRenderer MeshRenderer => meshRenderer;
    public MeshHolder MeshFilter => meshFilter;

    protected override void ShowState(SelectableState state, bool atOnce)
    {
        base.ShowState(state, atOnce);
        Grow(Selected ? initialScale * (1f + scaleFactor) / 2f : initialScale, growTime, atOnce);
    }

    private void Grow(Vector3 targetScale, float time, bool instant)
    {
        if (!EngineLoop.Playing || TargetGraphic == null)
            return;
        // The earlier routine has to end first, or two would write to the same scale in turn.
        StopRoutine(grow);
        grow = null;
        // A routine can't run on an inactive object, so the scale is set directly there.
        if (instant || !ActiveAndEnabled)
            TargetGraphic.Rect.LocalScale = targetScale;
        else
            grow = StartRoutine(GrowTo(TargetGraphic.Rect, targetScale, time));
    }

    private static IEnumerator GrowTo(RectPlacement ball, Vector3 targetScale, float time)
    {
        float began = Clock.UnscaledTime;
        // Starts from the present scale, so a growth that is interrupted turns back without a
        // jump.
        var from = ball.LocalScale;
        while (Clock.UnscaledTime - began < time)
        {
            ball.LocalScale = Vector3.Lerp(from, targetScale, (Clock.UnscaledTime - began) / time);
            yield return null;
        }

        // The loop ends before the full time is reached, so this closes the gap. With a time of 0
        // the loop is skipped and nothing is divided by zero.
        ball.LocalScale = targetScale;
    }
}
