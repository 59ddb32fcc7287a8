using EngineLayer;

namespace JUXFramework;

/// <summary>An image that can show another sprite on phones. Without one for the platform it keeps its own.</summary>
public class PlatformDependentImage : UiImage
{
    public Sprite? defaultImage;
    public Sprite? androidImage;
    public Sprite? iosImage;

    protected override void OnCreated()
    {
        base.OnCreated();
        Sprite? own =
            Platform.Current == Platform.GooglePlay ? androidImage
            : Platform.Current == Platform.AppleAppStore ? iosImage
            : defaultImage;
        if (own.Exists())
            Sprite = own;
    }
}
