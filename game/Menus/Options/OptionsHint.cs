using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Says what to press on the row that has the focus: most have a value to change, the others open something.
/// </summary>
internal sealed class OptionsHint : Component
{
    public SceneObject change = null!,
        select = null!;

    protected override void OnLateFrame()
    {
        var selected = UiEvents.Current?.Selected;
        bool hasValue;
        if (selected?.GetComponent<ScrollRectSnap>()?.GetCurrentItem() is { } row)
            hasValue = row.GetComponent<OptionsMenuRowButton>() == null;
        else if (selected?.GetComponent<UiButton>() is { Navigation.Mode: not NavigationMode.None })
            hasValue = false; // a button of the music player
        else
            return; // while a button of the bar is pressed no row has the focus, and the hint stays as it is
        change.SetActive(hasValue);
        select.SetActive(!hasValue);
    }
}
