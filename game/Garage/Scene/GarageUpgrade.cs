using EngineLayer;

namespace FOZ;

/// <summary>The model of one tool in a garage.</summary>
public class GarageUpgrade : Component
{
    public GarageUpgrades upgradeType;
    public GarageUpgradeLevel upgradeLevel;
    public Placement item = null!;

    /// <summary>The place from which the camera shows it.</summary>
    public Placement cameraTarget = null!;

    public GarageUpgrades UpgradeType => upgradeType;
    public GarageUpgradeLevel UpgradeLevel => upgradeLevel;
    public Placement Item => item;
    public Placement CameraTarget => cameraTarget;

    public virtual void SetActive(bool active) => item.SceneObject.SetActive(active);

    /// <summary>Hides the model and leaves its object active.</summary>
    public virtual void SetVisible(bool isVisible) => Show(item, isVisible);

    protected static void Show(Placement model, bool isVisible)
    {
        if (model.SceneObject.GetComponentInChildren<MeshRenderer>(includeInactive: true) is { } renderer)
            renderer.Enabled = isVisible;
    }
}
