using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The figure at the wheel.</summary>
public class DriverEntity : Entity
{
    public Placement RootSpineBone = null!,
        HeadBone = null!;

    /// <summary>
    /// Raised when hands and feet may be given their goals: once for each layer of the animator, with its number.
    /// </summary>
    public event Action<int>? OnAnimatorIKEvent;

    protected override void OnStarted()
    {
        if (GetComponent<Figure>() is { } figure)
            figure.Posing += layer => OnAnimatorIKEvent?.Invoke(layer);
    }
}
