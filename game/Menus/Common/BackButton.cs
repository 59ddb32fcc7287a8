using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A button that Escape and the pad's second button press too, unless another screen covers it.</summary>
public class BackButton : ButtonExtended, MainMenuController.IListener
{
    private MainMenuController? controller;

    /// <summary>Set for an answer that can't be taken back, which a stray press must not give.</summary>
    public bool IgnoresBackKey { get; set; }

    public bool AnswersBackKey =>
        !IgnoresBackKey
        && UiEvents.Current != null
        && this.IsEnabledActiveAndInteractable()
        && canvas != null
        && !this.IsBlocked(includeNonNavigable: false);

    public Task Back()
    {
        if (!AnswersBackKey || !canvas.Root.WasSeen || GetComponent<HeldBack>() is { IsReady: false })
            return Task.CompletedTask;
        controller?.SpendPress();
        var work = onClickAsync; // the plain click may destroy the screen
        Clicked?.Invoke();
        return work?.Invoke() ?? Task.CompletedTask;
    }

    protected override void OnCreated()
    {
        controller = new MainMenuController(enabled: true, this);
        SceneList.Keep(controller.gameObject); // it ends with the button, whose screen may outlive the scene
    }

    protected override void OnDestroyed() => controller?.Destroy();
}
