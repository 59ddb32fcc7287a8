namespace FOZ;

/// <summary>Its name fades as it comes to the middle, where the screen's card gives it.</summary>
public class GarageListItem(GarageListItemSettings settings) : SpriteListItemTransitionable<GarageListItemSettings>(settings, 0.4f, 0f);
