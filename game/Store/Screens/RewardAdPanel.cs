/*
 * Wires one button to the listener and sets its look from two flags, whether an advert is due and
 * whether the game is online. The row above the button, which holds the prefix text, shows only
 * when both are true.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A button on another screen that gives the player something. Where there are adverts, the player has to watch one for
/// it.
/// </summary>
public sealed class RewardAdPanel : GameMenu<RewardAdPanelUI>
{
    public const string AssetPath = "UI/RewardAdPanel";

    public RewardAdPanel(
        LanguageKey prefixKey,
        LanguageKey buttonKey,
        IListener listener,
        bool willShowAd,
        bool online,
        RectPlacement? container
    )
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        // Being offline matters only if an advert is due: with willShowAd false, the button keeps
        // its own caption and stays enabled.
        bool isOffline = willShowAd && !online;
        DisplayAdButton.onClickAsync += listener.OnDisplayAdClicked;
        Set(UI.prefix, prefixKey);
        Set(DisplayAdButton.Caption(), isOffline ? "general_unavailable_offline" : buttonKey);
        // Without a container the panel keeps the placement from its template.
        if (container != null)
            UI.SceneObject.Rect!.AffixToAndFill(container, 0f, 0f, 0f, 0f);
        SetShowAdsPanel(willShowAd && online);
        if (isOffline)
            DisplayAdButton.FullyEnabled(false);
    }

    public interface IListener
    {
        Task OnDisplayAdClicked();
    }

    public ButtonExtended DisplayAdButton => UI.displayAdButton;

    public void SetShowAdsPanel(bool visible)
    {
        UI.offer.SceneObject.SetActive(visible);
        UI.prefix.SceneObject.SetActive(visible);
    }
}
