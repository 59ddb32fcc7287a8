using EngineLayer;

namespace FOZ;

/// <summary>A folder, shown by one of its decals.</summary>
public class DecalCategoryLabel : DecalTile
{
    public DecalCategoryLabel(IListener listener, DecalListItemSettings item)
        : base(item.Decal.Info, listener.Select)
    {
        Set(UI.ownedText, item.DisplayNameKey);
        ShowPrice(false);
    }

    public interface IListener
    {
        void Select(SceneObject button);
    }
}
