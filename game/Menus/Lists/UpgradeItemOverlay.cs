namespace FOZ;

/// <summary>The marks over the picture of an entry: locked, nothing, and still loading.</summary>
public class UpgradeItemOverlay() : GameMenu<UpgradeItemOverlayUI>(AssetPath, GameMenuOption.VisibleByDefault)
{
    public const string AssetPath = "UI/Components/UpgradeItemOverlay";

    internal const string Locked = "Locked";

    public UpgradeItemOverlay(bool showLock, bool showNone)
        : this()
    {
        ShowLock(showLock);
        ShowNone(showNone);
    }

    public void ShowLock(bool shown) => UI.lockIcon.SceneObject.SetActive(shown);

    public void ShowNone(bool shown) => UI.noneIcon.SceneObject.SetActive(shown);

    public void ShowLoadingIcon(bool shown) => UI.loadingIcon.SceneObject.SetActive(shown);

    /// <summary>Makes the lock burst.</summary>
    public void Unlock() => animatorInterceptor.SetBool(Locked, false);
}
