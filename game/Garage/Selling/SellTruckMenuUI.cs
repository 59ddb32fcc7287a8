/*
 * Holds the widgets of the offer screen. SellTruckTemplate assigns them in Build, and
 * SellTruckMenu reads them in its constructor body to set texts and handlers, so they have to be
 * in place by then.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SellTruckMenuUI : UI
{
    public BackButton BackButton { get; internal set; } = null!;
    public ButtonExtended SellButton { get; internal set; } = null!;
    public RectPlacement AdPanelContainer { get; internal set; } = null!;
    public RectPlacement TopOfferContainer { get; internal set; } = null!;
    public RectPlacement BottomOfferContainer { get; internal set; } = null!;
    public UiText Price { get; internal set; } = null!;
    public UiText TruckName { get; internal set; } = null!;
    public UiText OfferText { get; internal set; } = null!;
    public StateAnimator OfferAnimator { get; internal set; } = null!;
}
