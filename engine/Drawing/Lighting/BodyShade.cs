using System.Numerics;

namespace EngineLayer;

/// <summary>
/// How much of the sky trucks hide from what lies under them: a small map of them as seen from straight above. It holds a truck to the
/// ground also where the sun doesn't reach, and makes its underside dark.
/// </summary>
internal static class BodyShade
{
    private const int Size = 256;
    private const float Radius = 11f;

    /// <summary>The layers of trucks and of what they have lost.</summary>
    public const int Mask = 1 << LayerTable.Vehicle | 1 << LayerTable.Axle | 1 << LayerTable.Underbody | 1 << LayerTable.Rim | 1 << LayerTable.Piece
        | 1 << LayerTable.IgnoreSelf;

    private static readonly View view = new();
    private static readonly DrawList list = new();
    private static ShadowMap? map;

    /// <summary>Plain settings, and those without shadows, do without it.</summary>
    public static bool IsOn => Quality.Step > 0 && Quality.Shadows != ShadowKind.Off;

    public static void Draw(View camera, int layerMask, ref FrameBlock frame, ref Fingerprint picture)
    {
        if (map is not { IsUsable: true }) map = new ShadowMap(Size, Size, FrameTextures.BodyShade, parts: 1);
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
