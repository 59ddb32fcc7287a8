using JUXFramework;

namespace FOZ;

/// <summary>Covers a short wait, of which nobody knows how far it has come.</summary>
public class ActionLoadingScreen() : Menu<ActionLoadingScreenUI>(AssetPath)
{
    public const string AssetPath = "UI/Generic/ActionLoadingScreen";
}
