using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The button of an item in a snapping list. A click on another item than the selected one only brings it forward.
/// </summary>
public class ListEntry : ButtonExtended
{
    private bool wasPressed;

    public override void OnPointerClick(PointerEvent pointer)
    {
        var list = GetComponentInParents<ScrollRectSnap>();
        wasPressed =
            list == null || !list.clickToSelect || list.GetCurrentItem() is { } current && Rect.IsBelow(current);
        if (wasPressed)
        {
            base.OnPointerClick(pointer);
            return;
        }
        UiEvents.Current?.Tell(PressEffect.View);
        list!.OnPointerClick(pointer);
    }

    public override Task OnPointerClickAsync(PointerEvent eventData) =>
        wasPressed ? base.OnPointerClickAsync(eventData) : Task.CompletedTask;
}
