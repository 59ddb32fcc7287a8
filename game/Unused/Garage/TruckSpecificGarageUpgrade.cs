using EngineLayer;

namespace FOZ;

/// <summary>A tool that has another model for trucks of one build.</summary>
public class TruckSpecificGarageUpgrade : GarageUpgrade
{
    /// <summary>The garage slot that it stands at.</summary>
    public int spawnIndex;
    public Compatibility compatibility;
    public Placement specificItem = null!;

    public override void SetActive(bool active)
    {
        Truck? truck = JUXFramework.IoC.Context.Current.Get<IDatabase>().Profile.Trucks[spawnIndex];
        bool isSpecific = truck is not null && truck.Compatibility.CompatibleWith(compatibility);
        specificItem.SceneObject.SetActive(active && isSpecific);
        item.SceneObject.SetActive(active && !isSpecific);
    }

    public override void SetVisible(bool isVisible)
    {
        base.SetVisible(isVisible);
        Show(specificItem, isVisible);
    }
}
