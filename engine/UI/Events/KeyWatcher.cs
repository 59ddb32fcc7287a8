using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Receives the keys that go down while screens take input, in their order among the player's clicks and submits.
/// </summary>
public abstract class KeyWatcher : Component
{
    internal static readonly List<KeyWatcher> Active = [];

    /// <summary>Not called for keys that were pressed before the player saw the screen.</summary>
    protected internal abstract void OnKeyDown(Key key);

    private protected override void WhenActivated() => Active.Add(this);

    private protected override void WhenDeactivated() => Active.Remove(this);
}
