using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Finds what lies under a pointer. While one is enabled, <see cref="UiEvents"/> asks it for each pointer.
/// </summary>
public abstract class HitTester : Component
{
    internal static readonly List<HitTester> Active = [];

    /// <summary>Adds hits to the list, in any order.</summary>
    public abstract void Collect(PointerEvent pointer, List<UiHit> hits);

    /// <summary>The camera through which the pointer looks; null for what lies flat on the screen.</summary>
    public virtual SceneCamera? EventCamera => null;

    /// <summary>
    /// Hits of testers with a higher number come first; <see cref="RenderPriority"/> decides between equals.
    /// </summary>
    public virtual int OrderPriority => int.MinValue;
    public virtual int RenderPriority => int.MinValue;

    private protected override void WhenActivated() => Active.Add(this);

    private protected override void WhenDeactivated() => Active.Remove(this);
}
