using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Says what to press on the row that has the focus: most have a value to change, the others open something.</summary>
internal sealed class OptionsHint : Component
{
    public SceneObject change = null!, select = null!;

    protected override void OnLateFrame()
    {
        // While a button of the bar is pressed no row has the focus, and the hint stays as it is.
        if (UiEvents.Current?.Selected?.GetComponent<ScrollRectSnap>()?.GetCurrentItem() is not { } row) return;
        bool hasValue = row.GetComponent<OptionsMenuRowButton>() == null;
        change.SetActive(hasValue);
        select.SetActive(!hasValue);
    }
}
