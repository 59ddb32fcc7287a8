using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Shows how much of the sky trucks hide from whatever lies under them, using a small map of them seen from straight
/// above. It grounds a truck even out of the sun, and darkens its underside.
/// </summary>
internal static class BodyShade
{
    private const int Size = 256;
    private const float Radius = 11f;

    /// <summary>The layers of trucks and of what they have lost.</summary>
    public const int Mask =
        1 << LayerTable.Vehicle
        | 1 << LayerTable.Axle
        | 1 << LayerTable.Underbody
        | 1 << LayerTable.Rim
        | 1 << LayerTable.Piece
        | 1 << LayerTable.IgnoreSelf;

    private static readonly View view = new();
    private static readonly DrawList list = new();
    private static ShadowMap? map;

    /// <summary>Whether the map is used: not at the lowest quality, nor without shadows.</summary>
    public static bool IsOn => Quality.Step > 0 && Quality.Shadows != ShadowKind.Off;

    public static void Draw(View camera, int layerMask, ref FrameBlock frame, ref Fingerprint picture)
    {
        if (map is not { IsUsable: true })
            map = new ShadowMap(Size, Size, FrameTextures.BodyShade, parts: 1);
        SunShadow.Fit(view, camera, Vector3.UnitY, Radius, Size);
        list.CollectForShadow(view, camera, layerMask & Mask, smallest: 0.5f);
        map.Draw(0, 0, 0, Size, view, list, ref frame, ref picture);
        frame.BodyShade = SunShadow.ToPart(view, 0, 1);
        map.Bind();
    }

    public static void Release()
    {
        map?.Dispose();
        map = null;
    }
}
