using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Lets the snapping list on its object be heard as its selection moves.</summary>
internal sealed class ListTicks : Component
{
    protected override void OnStarted() => GetComponent<ScrollRectSnap>()!.OnItemHover += static (_, _, _) => ThemeSounds.Play(ThemeSounds.Focus);
}
