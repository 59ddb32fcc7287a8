using JUXFramework;

namespace FOZ;

/// <summary>Covers the screen while the game waits for a service.</summary>
public sealed class RemoteTaskMessage : GameMenu<MessagePopupDialogUI>
{
    public const string AssetPath = "UI/RemoteTaskMessage";

    public RemoteTaskMessage(LanguageKey messageKey)
        : base(AssetPath, GameMenuOption.EnableBlur) => Set(UI.message, messageKey);
}
