using EngineLayer;

namespace JUXFramework;

/// <summary>A value of a <see cref="OptionsMenuRowList"/> with its name.</summary>
public class ListItem(string itemName, int listIndex)
{
    private readonly int listIndex = listIndex;

    public static implicit operator int(ListItem item) => item.listIndex;

    public virtual void Set(UiText field) => field.Text = itemName;

    public override string ToString() => itemName;
}
