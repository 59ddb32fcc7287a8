/*
 * Each state shown picks a target scale, and a coroutine eases the target graphic towards it,
 * taking the place of one still running. Targets are multiples of initialScale, which is read
 * once, at the first state shown with a graphic, so growth that is cut short doesn't add up.
 */
using System.Collections;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A button whose target graphic grows while it is highlighted.</summary>
public class ButtonSelectGrow : ButtonExtended
{
    public float scaleFactor = 1f,
        growTime = 0.3f;

    private Vector3? initialScale;
    private Routine? grow;

    /// <summary>Eases towards a scale, in game time.</summary>
    internal static IEnumerator Grow(Placement item, Vector3 target, float seconds)
    {
        for (float began = Clock.Time; Clock.Time - began < seconds; )
        {
            // Starts from the scale reached so far, not from the first one, so the item closes in
            // faster than linearly.
            item.LocalScale = Vector3.Lerp(item.LocalScale, target, (Clock.Time - began) / seconds);
            yield return null;
        }

        // Lands exactly on the target, which the last frame of the loop may miss. With zero
        // seconds the loop is skipped and this alone sets the scale.
        item.LocalScale = target;
    }

    protected override void ShowState(SelectableState state, bool atOnce)
    {
        base.ShowState(state, atOnce);
        if (!TargetGraphic.Exists())
            return;
        initialScale ??= RestingScale();
        // Pressed lies halfway between resting and highlighted: a scaleFactor of 1.2 gives 1.1.
        Vector3 target =
            initialScale.Value
            * state switch
            {
                SelectableState.Highlighted => scaleFactor,
                SelectableState.Pressed => (1f + scaleFactor) / 2f,
                _ => 1f,
            };
        this.StopStartCoroutine(ref grow, Grow(TargetGraphic.Rect, target, atOnce ? 0f : growTime));
    }

    private Vector3 RestingScale()
    {
        // Multiples of a zero scale would all be zero and the graphic would stay invisible, so one
        // is used instead.
        if (TargetGraphic!.Rect.LocalScale != Vector3.Zero)
            return TargetGraphic.Rect.LocalScale;
        EngineLog.Error($"The scale of \"{Name}\" was zero and has been replaced by one.");
        return Vector3.One;
    }
}
