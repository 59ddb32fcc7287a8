/*
 * Shows one placed decal as a tile in a menu list. The constructor puts a material of the tile's
 * own on the image, then copies picture, colour, brightness, outline and colour mode from the
 * decal's record. The values are read just once, so a later change to the record does not reach a
 * tile that already exists.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>A placed decal, coloured as it is on the truck.</summary>
public class DecalMenuListItem : GameMenu<DecalFolderLabelUI>
{
    public const string AssetPath = "UI/Components/MenuDecal";

    private static readonly int SHADER_PROP_MAIN_TEX = Shader.IdOf("_MainTex");

    private readonly Material material = new("Game/UI/Decal");

    public DecalMenuListItem(DecalListItemSettings listItem)
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        UI.image.Material = material;
        UI.label.SceneObject.SetActive(false);

        // These tiles are small, and take the record's correction twice.
        if (listItem.GetIconTexture() is { } icon)
            SetImage(icon, listItem.StoreScale * listItem.StoreScale, 2f * listItem.StoreOffset);

        DecalPlacement decal = listItem.DecalPlacement;
        material.Color = decal.Color;
        material.Values.SetFloat("_Brightness", decal.DecalBrightness);
        material.Values.SetFloat("_Outline", decal.DecalOutline);
        // Keywords are only switched on here, which suffices because the material is new. A mode
        // without a keyword, such as Color, leaves it as it was created.
        if (KeywordOf(decal.ProjectorColorMode) is { } keyword)
            material.Keywords.Set(keyword, true);
    }

    public void SetImage(Texture texture, float scale, Vector2 offset)
    {
        UI.image.Picture = texture;
        material.Values.SetTexture(SHADER_PROP_MAIN_TEX, texture);
        UI.image.Frame(scale, offset);
        // The cast keeps the division from dropping the fraction: 256 by 512 pixels gives 0.5, not
        // 0.
        UI.aspectFitter.Aspect = (float)texture.Width / texture.Height;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The tile created this material for itself, so it also has to destroy it.
        EngineObject.Destroy(material);
    }

    // A pattern is shown as the one picture that it repeats.
    private static string? KeywordOf(DecalProjectorColorMode mode) =>
        mode switch
        {
            DecalProjectorColorMode.Grayscale => "MODE_GRAY",
            DecalProjectorColorMode.Solid => "MODE_SOLID",
            DecalProjectorColorMode.Outline => "MODE_OUTLINE",
            DecalProjectorColorMode.OutlineReversed => "MODE_OUTLINE_REVERSED",
            DecalProjectorColorMode.Glow => "MODE_GLOW",
            _ => null,
        };
}
