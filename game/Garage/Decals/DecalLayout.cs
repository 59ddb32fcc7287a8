using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What the screens for decals have in common.</summary>
internal static class DecalLayout
{
    /// <summary>A picture in its own proportions, on a pool of light so that a black one is seen too.</summary>
    public static UiPicture DecalPicture(this RectPlacement stage, out AspectFitter fitter)
    {
        var pool = stage.Shape("Light", Color.Hex(0x8793A6, 0.6f)).Fill(16f, 16f, 20f, 20f);
        (pool.Radius, pool.Softness) = (50f, 60f);
        var picture = stage.Piece("Frame").Picture("Decal");
        fitter = picture.SceneObject.AddComponent<AspectFitter>();
        fitter.Mode = AspectMode.InsideParent;
        return picture;
    }

    /// <summary>Scales and moves a picture as the decal's record says, because some decals fill theirs badly.</summary>
    public static void Frame(this UiPicture picture, float scale, Vector2 offset)
    {
        RectPlacement frame = picture.Rect.Parent!.SceneObject.Rect!;
        frame.LocalScale = new Vector3(scale);
        frame.AnchoredPosition = offset;
    }

    /// <summary>
    /// A button of a bar of tools. The sticks belong to the decal, so each has a key and a button of the pad, shown
    /// above it.
    /// </summary>
    public static T Tool<T>(
        this RectPlacement holder,
        string textKey,
        Icon? icon,
        ActionableType padButton,
        EngineLayer.Key key
    )
        where T : ButtonExtended, new()
    {
        var tool = holder
            .Pressable<T>(textKey, out var look, hasStripes: false)
            .PassedBy()
            .PressedBy(padButton, key)
            .Changes(PressEffect.View);
        look.AddContent(
            tool.Rect.Label("", 34f, TextAlign.Center).Along(TextAlign.Bottom, 50f, inset: 6f, ends: 10f).Says(textKey)
        ).Wraps = false;
        if (icon is { } shape)
            tool.ToolIcon(shape);
        tool.Rect.Row("Key").Aligned(TextAlign.Center).Along(TextAlign.Top, 60f, inset: -46f).Prompt(padButton, key);
        return tool;
    }

    public static UiImage ToolIcon(this ButtonExtended tool, Icon icon) =>
        tool.GetComponent<ButtonLook>()!.AddContent(tool.Rect.Icon(icon).At(TextAlign.Center, 2f, 14f, 76f, 76f));
}
