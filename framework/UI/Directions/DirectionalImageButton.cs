/*
 * Shows the picture that belongs to a direction and makes it the button's target graphic. Setting
 * Direction stores the value and calls EnableImage, which leaves the stored value alone when
 * called directly.
 */
using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>A button with a picture for each direction, of which one shows.</summary>
public class DirectionalImageButton : ButtonExtended
{
    public UiImage? defaultImage,
        left,
        right,
        top,
        bottom,
        front,
        back;

    private Direction direction;

    public Direction Direction
    {
        get => direction;
        set
        {
            direction = value;
            EnableImage(value);
        }
    }

    public void EnableImage(Direction direction)
    {
        UiImage?[] images = [defaultImage, left, right, top, bottom, front, back]; // in the order of the directions
        // Left is 1 and picks images[1]; an undefined 9 gets the default picture instead of
        // overrunning the array.
        var shown = Enum.IsDefined(direction) ? images[(int)direction] : defaultImage;
        foreach (var image in images)
            if (image.Exists())
                image.SceneObject.SetActive(image == shown);
        TargetGraphic = shown;
        if (direction == Direction.None)
            ShowState(SelectableState.Normal, atOnce: false);
    }
}
