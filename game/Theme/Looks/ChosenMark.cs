using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows a mark while the toggle on its object is chosen: the lit plate is kept for the focus.</summary>
internal sealed class ChosenMark : Component
{
    public Graphic mark = null!;

    private IToggleable toggle = null!;

    protected override void OnCreated() => toggle = GetComponent<IToggleable>()!;

    protected override void OnLateFrame() => mark.Enabled = toggle.Selected;
}
