using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The wall of championship belts.</summary>
public class CareerBeltCollectionEntity : Entity
{
    public CareerBeltEntity[] careerBelts = [];
    public Placement cameraPosition = null!;
    private RendererValues? _propertyBlock;

    public Placement CameraPosition => cameraPosition;
    public RendererValues PropertyBlock => _propertyBlock ??= new RendererValues();

    public void ShowLockedBelts(bool show)
    {
        foreach (var belt in careerBelts)
            belt.ShowPlaceholder(show);
    }

    /// <param name="position">0 for a win, -1 without a result.</param>
    public void SetCareerPosition(CareerInfo career, int position)
    {
        foreach (var belt in careerBelts)
            if (belt.CareerId == career.Id)
                belt.SetUnlockLevel(position);
    }

    /// <summary>Outlines the belt of one career, or none. The locked belts must be showing.</summary>
    public void Highlight(CareerInfo? career)
    {
        foreach (var belt in careerBelts)
            belt.Highlight(belt.CareerId == career?.Id, PropertyBlock);
    }
}
