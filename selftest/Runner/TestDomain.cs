using System;

namespace JUXFramework.Testing;

/// <summary>Where tests may run.</summary>
[Flags]
public enum TestDomain
{
    /// <summary>The engine is not playing: components get no calls.</summary>
    Editor = 1,
    Player = 2,
}
