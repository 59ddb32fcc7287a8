using EngineLayer;

namespace JUXFramework;

public class NotificationDropdownUI : UI
{
    public UiText messageText = null!;
    public SceneObject progressIndicator = null!;
    public UiGroup messageCanvasGroup = null!;
}
