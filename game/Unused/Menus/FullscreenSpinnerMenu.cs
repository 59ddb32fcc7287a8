/*
 * Shows a spinner whose background can be switched on and off separately.
 */
namespace FOZ;

public class FullscreenSpinnerMenu() : SpinnerMenu<FullscreenSpinnerUI>(AssetPath)
{
    public const string AssetPath = "UI/FullscreenSpinner";

    public void EnableBackground(bool enabled) => UI.background.SceneObject.SetActive(enabled);
}
