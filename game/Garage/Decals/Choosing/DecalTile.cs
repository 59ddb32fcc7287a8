/*
 * Sets up the button and the picture's frame for one decal, and starts a routine that waits for
 * the icon without holding up the constructor. Subclasses choose between the price and the owned
 * text through ShowPrice.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Base of the labels of a grid. Each loads its picture in the background, so that a large folder opens at once.
/// </summary>
public abstract class DecalTile : GameMenu<DecalLabelUI>
{
    public const string AssetPath = "UI/Components/DecalLabel";

    private const string MissingIcon = "Decal_Missing_Icon";

    protected DecalTile(DecalInfo decal, Action<SceneObject> select)
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        UI.button.Name = decal.Key;
        // Hands over the root object of the label, not the button; DecalSelectMenu looks up the
        // index by it.
        UI.button.Clicked += () => select(UI.SceneObject);
        UI.decalTexture.Frame(decal.StoreScale, decal.StoreOffset);
        UI.StartRoutine(LoadIcon(decal));
    }

    public ButtonExtended Button => UI.button;

    public void SetDecal(Texture texture)
    {
        UI.decalTexture.Picture = texture;
        // The cast keeps the fraction: 300 by 200 gives 1.5, not 1.
        UI.aspectFitter.Aspect = (float)texture.Width / texture.Height;
    }

    protected void ShowPrice(bool isShown)
    {
        UI.priceText.ShowWithParent(isShown);
        UI.ownedText.SceneObject.SetActive(!isShown);
    }

    private IEnumerator LoadIcon(DecalInfo decal)
    {
        // Tries the decal's own icon first, then the substitute. If neither loads, the picture is
        // left as it was.
        foreach (string name in (string[])[decal.IconPrefab, MissingIcon])
        {
            var request = Assets.LoadAssetAsync<Sprite>(GameAssetBundles.Decals, name);
            yield return request;
            if (request.asset == null)
                continue;
            SetDecal(request.asset.Texture);
            yield break;
        }
    }
}
