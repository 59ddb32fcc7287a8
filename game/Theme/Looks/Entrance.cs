using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Lets a layout fade and slide in whenever its screen is shown.</summary>
internal sealed class Entrance : Component
{
    private const float Seconds = 0.18f,
        Distance = 56f;

    private Canvas? canvas;
    private UiGroup group = null!;
    private float shown;

    protected override void OnCreated()
    {
        canvas = GetComponentInParents<Canvas>(includeInactive: true);
        group = SceneObject.AddComponent<UiGroup>();
    }

    protected override void OnLateFrame()
    {
        if (canvas.Exists() && !canvas.Enabled)
            shown = 0f;
        else if (shown < 1f)
            Advance();
    }

    private void Advance()
    {
        // The frame in which a screen is made is a long one, and must not swallow the motion.
        shown = MathF.Min(1f, shown + MathF.Min(Clock.UnscaledDelta, 1f / 30f) / Seconds);
        group.Alpha = Ease.CubicOut.Apply(shown);
        SceneObject.Rect!.AnchoredPosition = new Vector2((group.Alpha - 1f) * Distance, 0f);
    }
}
