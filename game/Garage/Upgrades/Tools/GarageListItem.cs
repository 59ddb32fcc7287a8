/*
 * Hands its settings to the base list item with 0.5 and 1.
 */
namespace FOZ;

public class GarageListItem(GarageListItemSettings settings)
    : SpriteListItemTransitionable<GarageListItemSettings>(settings, 0.5f, 1f);
