using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

/// <summary>The arrows that lead from truck to truck.</summary>
public class TruckSwap : GameMenu<TruckSwapUI>
{
    public const string AssetPath = "UI/TruckSwap";

    /// <param name="verticalOffset">
    /// The height of the arrows above the middle of the screen. Without it, they stand below the menus.
    /// </param>
    public TruckSwap(IListener listener, float? verticalOffset = null)
        : base(AssetPath)
    {
        UI.leftButton.Clicked += listener.OnLeft;
        UI.rightButton.Clicked += listener.OnRight;
        if (verticalOffset is not { } height)
            return;
        UI.leftButton.Rect.AnchoredPosition = UI.leftButton.Rect.AnchoredPosition with { Y = height };
        UI.rightButton.Rect.AnchoredPosition = UI.rightButton.Rect.AnchoredPosition with { Y = height };
    }

    public interface IListener
    {
        void OnLeft();
        void OnRight();
    }

    public void EnableLeft(bool enabled) => UI.leftButton.FullyEnabled(enabled);

    public void EnableRight(bool enabled) => UI.rightButton.FullyEnabled(enabled);

    /// <summary>
    /// Makes arrow keys press the arrows, for a screen on which the focus has nowhere to go sideways.
    /// </summary>
    public void AnswerArrowKeys()
    {
        UI.leftButton.PressedBy(ActionableType.DPadLeft, Key.LeftArrow);
        UI.rightButton.PressedBy(ActionableType.DPadRight, Key.RightArrow);
    }

    public SceneObject[] PingArrows() =>
        [
            UI.leftButton.Placement.CreateBoxPingAtLocation(default(Edges)),
            UI.rightButton.Placement.CreateBoxPingAtLocation(default(Edges)),
        ];
}
