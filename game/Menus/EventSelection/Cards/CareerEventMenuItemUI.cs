/*
 * Holds the parts of a career card, which CareerTemplate creates and CareerMenuItem fills and
 * switches on or off.
 */
using EngineLayer;

namespace FOZ;

public sealed class CareerEventMenuItemUI : EventMenuItemUI
{
    public RectPlacement quarterMileIcon = null!,
        mudBoggingIcon = null!,
        freestyleIcon = null!,
        dragIcon = null!;
    /// <summary>
    /// Takes in the award image when the award isn't a belt.
    /// </summary>
    public RectPlacement trophyHolder = null!;
    public UiText prizeText = null!,
        prize = null!;

    /// <summary>The icon of each venue, in the order of the level ids, which begin at 1.</summary>
    public RectPlacement[] venueIcons = [];

    public RectPlacement QuarterMileIcon => quarterMileIcon;
    public RectPlacement MudBoggingIcon => mudBoggingIcon;
    public RectPlacement FreestyleIcon => freestyleIcon;
    public RectPlacement DragIcon => dragIcon;
    public RectPlacement TrophyHolder => trophyHolder;
    /// <summary>
    /// Level id 1 is at index 0. The array is empty until the template has built the card, and an
    /// index past its end throws, so code that starts from a level id should check the range as
    /// CareerMenuItem does.
    /// </summary>
    public RectPlacement Venue1Icon => venueIcons[0];
    public RectPlacement Venue2Icon => venueIcons[1];
    public RectPlacement Venue3Icon => venueIcons[2];
    public RectPlacement Venue4Icon => venueIcons[3];
    public RectPlacement Venue5Icon => venueIcons[4];
    public RectPlacement Venue6Icon => venueIcons[5];
    public RectPlacement Venue7Icon => venueIcons[6];
    public RectPlacement Venue8Icon => venueIcons[7];
}
