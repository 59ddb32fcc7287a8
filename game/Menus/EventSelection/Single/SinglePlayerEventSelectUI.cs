/*
 * Holds the objects of the level browser that LevelSelect fills. LevelSelectTemplate assigns the
 * public fields while building the screen, and LevelSelect reads them through the properties. The
 * null! defaults only quiet the compiler: a field that was not assigned is still null when it is
 * used.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class SinglePlayerEventSelectUI : EventSelectUI
{
    public RectPlacement panel = null!,
        listArea = null!,
        beltListArea = null!;
    public UiText firstPlaceDescriptor = null!,
        firstPlaceValue = null!,
        sponsorDescriptor = null!,
        sponsorValue = null!;
    public UiText wins = null!,
        losses = null!,
        unlockText = null!,
        unlockPriceText = null!;
    public UiText subscriptionText = null!;
    /// <summary>
    /// This and the belt template stay hidden; only their copies are shown.
    /// </summary>
    public SinglePlayerEventSelectScoreUI scoreTemplate = null!;
    public SinglePlayerEventSelectBeltUI beltTemplate = null!;
    public ButtonExtended unlockButton = null!;
    /// <summary>
    /// The frame that contains subscriptionText, so switching it covers both.
    /// </summary>
    public SceneObject subscriptionPass = null!;
    public BubbleSelect bubbleSelect = null!;
    public SwipeInputZone swipeZone = null!;
    /// <summary>
    /// Indexed by place from 0 to 3, so it needs four entries before the first score is added.
    /// </summary>
    public Sprite[] trophySlots = [];

    public RectPlacement Panel => panel;
    public RectPlacement List => listArea;
    public RectPlacement BeltList => beltListArea;
    public UiText FirstPlaceDescriptor => firstPlaceDescriptor;
    public UiText FirstPlaceValue => firstPlaceValue;
    public UiText SponsorDescriptor => sponsorDescriptor;
    public UiText SponsorValue => sponsorValue;
    public UiText Wins => wins;
    public UiText Losses => losses;
    public UiText UnlockText => unlockText;
    public UiText UnlockPriceText => unlockPriceText;
    public UiText SubscriptionText => subscriptionText;
    public SinglePlayerEventSelectScoreUI ScoreTemplate => scoreTemplate;
    public SinglePlayerEventSelectBeltUI BeltTemplate => beltTemplate;
    public ButtonExtended UnlockButton => unlockButton;
    public SceneObject SubscriptionPass => subscriptionPass;
    public BubbleSelect BubbleSelect => bubbleSelect;
    public SwipeInputZone SwipeZone => swipeZone;
    public Sprite[] TrophySlots => trophySlots;
}
