using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The wall of the player's favourite photos.</summary>
public class PhotoFrameCollectionEntity : Entity
{
    /// <summary>In the order of the gallery.</summary>
    public PhotoFrameEntity[] frames = [];
    public Placement cameraPosition = null!;

    public Placement CameraPosition => cameraPosition;
}
