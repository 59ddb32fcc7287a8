using System;
using System.Collections.Generic;

namespace FOZ.Tests;

/// <summary>What the display tells a player about the combo that runs.</summary>
internal sealed class ComboWatch : TricksMultiplier.IListener
{
    private readonly TricksMultiplier tricks;
    private readonly HashSet<Type> shown = [];

    public ComboWatch(VehicleTruck truck) => tricks = new TricksMultiplier(truck, this);

    public bool IsOpen => shown.Count > 0;

    /// <summary>Whether the combo already contains the trick that a sight is for.</summary>
    public bool HasShown(Sight sight) =>
        shown.Contains(
            sight.IsForBackflips ? typeof(TrickBackflip)
            : sight.IsToSmash ? typeof(TrickDamage)
            : sight.IsJump ? typeof(TrickAir)
            : typeof(TrickMud)
        );

    public void Forget() => tricks.Destroy();

    public void Started(int score, Trick trick, int multiplier) => shown.Add(trick.GetType());

    public void Updated(int score, Trick trick) { }

    public void BeginSucceeded(float fadeTime) { }

    public void Succeeded(int total) => shown.Clear();

    public void Failed() => shown.Clear();
}
