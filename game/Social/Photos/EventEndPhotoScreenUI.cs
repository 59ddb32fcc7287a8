using JUXFramework;

namespace FOZ;

public sealed class EventEndPhotoScreenUI : UI
{
    public PhotoTile[] previews = [];
    public ButtonExtended uploadButton = null!, continueButton = null!;
    public BackButton backButton = null!;
}
