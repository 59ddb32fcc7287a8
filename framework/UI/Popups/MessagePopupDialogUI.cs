using EngineLayer;

namespace JUXFramework;

public class MessagePopupDialogUI : UI
{
    public UiText message = null!;
}
