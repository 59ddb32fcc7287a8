using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>A group of values that a developer watches and changes in the quick overlay while the game runs.</summary>
public sealed class Tweaker(string name, params Tweak[] tweaks)
{
    private static readonly List<Tweaker> shown = [];

    private readonly List<object> targets = [];

    static Tweaker() => ShutDown.Add(ClearAll);

    public string Name => name;

    /// <summary>Takes every group out of the overlay.</summary>
    public static void ClearAll() => shown.Clear();

    /// <summary>Shows the group in the overlay, with the values of this object.</summary>
    public void AddTarget(object target)
    {
        targets.Add(target);
        if (!shown.Contains(this))
            shown.Add(this);
    }

    internal static void DeclareAll()
    {
        foreach (Tweaker group in shown)
            group.Declare();
    }

    private void Declare()
    {
        QUI.Label(name);
        for (int i = 0; i < targets.Count; i++)
            foreach (Tweak tweak in tweaks)
                tweak.Declare(targets[i], targets.Count == 1 ? tweak.MemberName : $"{tweak.MemberName} {i + 1}");
    }
}
