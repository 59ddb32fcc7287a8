/*
 * Draws sprite settings into the UI that SpriteListItemTemplate builds, with a lock overlay on
 * top. The constructor does the first Update, and later calls redraw the same entry with other
 * settings.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>An entry of a list with a picture and a name.</summary>
public class SpriteListItem<T> : GameMenu<SpriteListItemUI>, IMenuComponent<T>
    where T : ListItemSpriteSettings
{
    private readonly UpgradeItemOverlay overlay = new(showLock: false, showNone: false);
    private readonly Vector2 restPosition;

    public SpriteListItem(T settings)
        : base(SpriteListItemTemplate.AssetPath, GameMenuOption.VisibleByDefault)
    {
        this.settings = settings;
        // Must be read before the first Update, which moves the image.
        restPosition = UI.Image.Rect.AnchoredPosition;
        overlay.rectTransform.AffixToAndFill(UI.OverlayAnchor);
        Update(settings);
    }

    /// <summary>The settings that the entry was made with.</summary>
    protected T settings { get; }

    public void Update(T settings)
    {
        overlay.ShowLock(settings.IsLocked);
        var image = UI.Image;
        image.Sprite = settings.LoadSprite();
        image.Color = settings.IsLocked ? ThemeColors.Edge : Color.White;
        image.Rect.LocalScale = new Vector3(settings.StoreScale);
        // Counts from the rest position, so repeated updates don't add up: an offset of (10, 0)
        // always puts the image 20 to the right of it.
        image.Rect.AnchoredPosition = restPosition + 2f * settings.StoreOffset;
        // Without a sprite there is no aspect to take. Otherwise the height stays and the width
        // follows, so at the template's 270 an aspect of 2 gives 540.
        if (image.Sprite.Exists())
        {
            var fitter = image.SceneObject.GetOrAddComponent<AspectFitter>();
            fitter.Aspect = image.Sprite.Aspect;
            fitter.Mode = AspectMode.WidthFromHeight;
        }

        Set(UI.Label, settings.DisplayNameKey);
    }
}
