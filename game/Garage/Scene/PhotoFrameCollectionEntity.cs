using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The wall of the player's favourite photos.</summary>
public class PhotoFrameCollectionEntity : Entity
{
    /// <summary>The frames, in the order of the gallery.</summary>
    public PhotoFrameEntity[] frames = [];
    public Placement cameraPosition = null!;

    public Placement CameraPosition => cameraPosition;

    /// <summary>Hangs up the favourites. A frame without one keeps what it shows.</summary>
    public void SetTextures(Screenshots screenshots)
    {
        for (int index = 0; index < frames.Length; index++)
            if (screenshots.GetFavourite(index) is { } photo)
                SetTexture(photo, index);
    }

    public void SetTexture(ScreenshotFile screenshotData, int index) => frames[index].SetTextureData(screenshotData);
}
