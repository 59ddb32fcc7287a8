using JUXFramework;

namespace FOZ;

/// <summary>Covers a short wait whose progress isn't known.</summary>
public class ActionLoadingScreen() : Menu<ActionLoadingScreenUI>(AssetPath)
{
    public const string AssetPath = "UI/Generic/ActionLoadingScreen";
}
