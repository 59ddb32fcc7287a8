using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Plays a sound as the selection of the snapping list on its object moves.</summary>
internal sealed class ListTicks : Component
{
    protected override void OnStarted() =>
        GetComponent<ScrollRectSnap>()!.OnItemHover += static (_, _, _) => ThemeSounds.Play(ThemeSounds.Focus);
}
