using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Steps through named values, and from the last to the first. It needs at least one.</summary>
public class OptionsMenuRowList : OptionsMenuRowComponent
{
    public UiText listText = null!;

    private int currentIndex;

    public ListItem[] ListItems { get; set; } = [];

    /// <summary>Called with the value of the chosen item.</summary>
    public new Action<int>? onValueChanged { get; set; }

    /// <summary>A value that no item has shows the first one.</summary>
    public void SetValue(int value, bool invoke) =>
        Show(Math.Max(0, Array.FindIndex(ListItems, item => item == value)), invoke);

    public override void MoveLeft() => Show((currentIndex + ListItems.Length - 1) % ListItems.Length, invoke: true);

    public override void MoveRight() => Show((currentIndex + 1) % ListItems.Length, invoke: true);

    protected override void OnDestroyed() => onValueChanged = null;

    private void Show(int index, bool invoke)
    {
        currentIndex = index;
        ListItems[index].Set(listText);
        if (invoke)
            onValueChanged?.Invoke(ListItems[index]);
    }
}
