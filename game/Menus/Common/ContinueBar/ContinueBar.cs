using System.Collections;
using EngineLayer;

namespace FOZ;

/// <summary>A single button at the bottom, to skip something or to go on.</summary>
public class ContinueBar : GameMenu<ContinueBarUI>
{
    public const string AssetPath = "UI/ContinueBar";

    private readonly float timeDelay;
    private Routine? delay;

    public ContinueBar(string buttonTextKey, IListener listener)
        : this(buttonTextKey, 0, listener) { }

    /// <param name="timeDelay">Seconds for which the button can't be pressed, each time it appears.</param>
    public ContinueBar(string buttonTextKey, int timeDelay, IListener listener)
        : base(AssetPath)
    {
        this.timeDelay = timeDelay;
        UI.continueButton.Clicked += listener.ContinueButton;
        Set(UI.continueText, buttonTextKey);
    }

    public interface IListener
    {
        void ContinueButton();
    }

    protected override void OnSetActive(bool active)
    {
        if (!active || timeDelay <= 0f)
            return;
        UI.StopRoutine(delay);
        delay = UI.StartRoutine(HoldButton());
    }

    private IEnumerator HoldButton()
    {
        UI.continueButton.Interactable = false;
        yield return Wait.RealSeconds(timeDelay);
        UI.continueButton.Interactable = true;
    }
}
