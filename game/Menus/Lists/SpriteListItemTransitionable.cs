using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>
/// An entry whose picture rises and grows as it comes to the middle of its list, while its name fades in or out.
/// </summary>
public class SpriteListItemTransitionable<T> : SpriteListItem<T>
    where T : ListItemSpriteSettings
{
    public SpriteListItemTransitionable(T settings, float labelFadeMin, float labelFadeMax)
        : base(settings)
    {
        MinMaxFadeTransition.Create(UI.LabelArea, labelFadeMin, labelFadeMax, intensityModifier: 1f);

        // At rest it is smaller than its tile, which it must still fit when it has grown.
        ItemBarTransition.Create(
            UI.Pivot,
            UI.Pivot,
            new Vector3(0f, -20f, 0f),
            new Vector3(0f, 24f, 0f),
            new Vector3(0.75f),
            1.5f
        );
    }
}
