using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Hears of the keys that go down while screens take input, between all that the player clicks and submits, in his order.</summary>
public abstract class KeyWatcher : Component
{
    internal static readonly List<KeyWatcher> Active = [];

    /// <summary>Not called for keys that were pressed before the player saw the screen.</summary>
    protected internal abstract void OnKeyDown(Key key);

    private protected override void WhenActivated() => Active.Add(this);
    private protected override void WhenDeactivated() => Active.Remove(this);
}
