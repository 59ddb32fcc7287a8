namespace FOZ;

/// <summary>The packages that are opened on first use.</summary>
public class GameAssetBundles
{
    public const string Decals = "decals";
    public const string AlbumArt = "album_art";
    public const string AllParts = "all_parts";
    public const string AnimationTexture = "animationtexture";
    public const string Info = "info";
    public const string Menu = "menu";
    public const string UIParts = "ui_parts";
}
