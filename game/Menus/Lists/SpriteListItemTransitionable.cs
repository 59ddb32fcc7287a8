using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>An entry whose picture rises and grows as it comes to the middle of its list, while its name fades in or out.</summary>
public class SpriteListItemTransitionable<T> : SpriteListItem<T> where T : ListItemSpriteSettings
{
    public SpriteListItemTransitionable(T settings, float labelFadeMin, float labelFadeMax) : base(settings)
    {
        MinMaxFadeTransition.Create(UI.LabelArea, labelFadeMin, labelFadeMax, intensityModifier: 1f);
        ItemBarTransition.Create(UI.Pivot, UI.Pivot, Vector3.Zero, new Vector3(0f, 44f, 0f), Vector3.One, 1.12f);
    }
}
