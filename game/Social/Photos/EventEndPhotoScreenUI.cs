using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class EventEndPhotoScreenUI : UI
{
    /// <summary>The room for the photos, in every shape of window.</summary>
    public static readonly Vector2 Room = new(2560f - 2f * Theme.Margin, 780f);

    public UiText note = null!;
    public LayoutGrid frames = null!;
    public PhotoTile[] previews = [];
    public ButtonExtended uploadButton = null!,
        continueButton = null!;
    public BackButton backButton = null!;
}
