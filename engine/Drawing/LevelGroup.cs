using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Shows one of several forms of an object, from fine to coarse, depending on the share of the picture's height that it
/// fills. Below the last share it isn't drawn at all.
/// </summary>
public sealed class LevelGroup : Component
{
    [Stored]
    private float[] shares = [];

    [Stored]
    private MeshRenderer[][] levels = [];

    [Stored]
    private Vector3 centre;

    [Stored]
    private float size = 1f;

    internal override bool IsForDisplay => true;

    /// <summary>The finest level that is shown. Above 0, the finer ones are left to faster machines.</summary>
    public static int FinestLevel { get; set; }

    /// <summary>Whether slow machines show the finest level too, because it matters to the game.</summary>
    [field: Stored]
    public bool KeepsFinest { get; set; }

    /// <summary>The renderers of each level, the finest first.</summary>
    public IReadOnlyList<MeshRenderer[]> Levels => levels;

    /// <param name="shares">The smallest share of the picture's height for each level, falling.</param>
    public void Set(float[] shares, MeshRenderer[][] levels)
    {
        if (shares.Length != levels.Length)
            throw new ArgumentException(
                $"{levels.Length} levels need one share each, not {shares.Length}.",
                nameof(shares)
            );
        Release();
        this.shares = shares;
        this.levels = levels;
        Bounds? box = null;
        foreach (var level in levels)
        foreach (var renderer in level)
        {
            var own = renderer.Bounds;
            if (box is { } sum)
                own.Encapsulate(sum);
            box = own;
        }
        centre = box is { } all ? Placement.InversePoint(all.Center) : default;
        size = box is { } whole ? MathF.Max(whole.Size.X, MathF.Max(whole.Size.Y, whole.Size.Z)) : 1f;
        if (ActiveAndEnabled)
            Take();
    }

    /// <summary>The finest level that this machine ever shows.</summary>
    internal int FinestShown => KeepsFinest ? 0 : Math.Min(FinestLevel, shares.Length - 1);

    /// <summary>The level that a view shows, -1 for none.</summary>
    internal int LevelFor(View view)
    {
        if (shares.Length == 0)
            return -1;
        float distance = MathF.Max(Vector3.Distance(Placement.Point(centre), view.Position), 0.01f);
        // Without perspective the distance doesn't matter.
        float share = size * view.Projection.M22 * 0.5f / (view.IsOrthographic ? 1f : distance);
        for (int level = FinestShown; level < shares.Length; level++)
            if (share >= shares[level])
                return level;
        return -1;
    }

    private protected override void WhenActivated() => Take();

    private protected override void WhenDeactivated() => Release();

    private void Take()
    {
        for (int level = 0; level < levels.Length; level++)
            foreach (var renderer in levels[level])
                (renderer.Group, renderer.Level) = (this, level);
    }

    private void Release()
    {
        foreach (var level in levels)
        foreach (var renderer in level)
            renderer.Group = null;
    }
}
