using EngineLayer;

namespace FOZ;

public class CategoryMenuListItemUI : MenuListItemUI
{
    public UiText label = null!, subLabel = null!;
    public OnWillRenderListener renderChecker = null!;
}
