using EngineLayer;

namespace FOZ;

public class CategoryUI : StoreListMenuUI
{
    public UiButton selectButton = null!;

    /// <summary>The name of the selected entry, and why it can't be chosen.</summary>
    public UiText title = null!,
        note = null!;
}
