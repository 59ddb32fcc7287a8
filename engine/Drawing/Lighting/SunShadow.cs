using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The sun's shadows: a fine map for what is near the camera and a coarse one for the place, side by side in one
/// texture. The lowest quality makes do with one map, since whatever stands in both is drawn twice.
/// </summary>
internal static class SunShadow
{
    private const float NearRadius = 11f,
        SingleRadius = 15f;

    private static readonly View nearView = new(),
        farView = new();
    private static readonly DrawList list = new();
    private static ShadowMap? map;
    private static int size;

    /// <summary>Draws both maps for a camera and tells its surfaces where to find them.</summary>
    public static void Draw(View camera, Vector3 toSun, int layerMask, ref FrameBlock frame, ref Fingerprint picture)
    {
        bool isSingle = Quality.Step == 0;
        int wanted = isSingle ? Quality.ShadowMapSize * 2 : Quality.ShadowMapSize,
            parts = isSingle ? 1 : 2;
        if (map is not { IsUsable: true } || (size, map.Parts) != (wanted, parts))
        {
            map?.Dispose();
            size = wanted;
            map = new ShadowMap(size * parts, size, FrameTextures.SunShadow, parts);
        }
        float farRadius = MathF.Max(Quality.ShadowDistance * 0.5f, NearRadius),
            nearRadius = isSingle ? MathF.Min(farRadius, SingleRadius) : NearRadius;
        frame.SunShadowNear = DrawMap(0, nearView, nearRadius, camera, toSun, layerMask, ref frame, ref picture);
        if (!isSingle)
            frame.SunShadowFar = DrawMap(1, farView, farRadius, camera, toSun, layerMask, ref frame, ref picture);
        frame.ShadowInfo = new Vector4(
            nearRadius * 2f / size,
            farRadius * 2f / size,
            1f / (size * parts),
            Quality.ShadowDistance
        );
        map.Bind();
    }

    public static void Release()
    {
        map?.Dispose();
        map = null;
    }

    private static Matrix4x4 DrawMap(
        int half,
        View view,
        float radius,
        View camera,
        Vector3 toSun,
        int layerMask,
        ref FrameBlock frame,
        ref Fingerprint picture
    )
    {
        Fit(view, camera, toSun, radius, size);
        // Anything that covers less than a few pixels of the map leaves no shadow worth drawing.
        list.CollectForShadow(view, camera, layerMask, radius * 9f / size, half == 0 ? null : nearView);
        map!.Draw(half, half * size, 0, size, view, list, ref frame, ref picture);
        return ToPart(view, half, map.Parts);
    }

    /// <summary>The transformation from the world to one part of a map whose parts lie side by side.</summary>
    public static Matrix4x4 ToPart(View view, int part, int parts)
    {
        float width = 1f / parts;
        return view.ToClip
            * Matrix4x4.CreateScale(0.5f * width, 0.5f, 0.5f)
            * Matrix4x4.CreateTranslation((0.5f + part) * width, 0.5f, 0.5f);
    }

    /// <summary>
    /// Points a light's view at what is in front of a camera. The map moves in whole pixels, or the edges of shadows
    /// would swim as the camera moves.
    /// </summary>
    /// <param name="size">The map's width in pixels.</param>
    public static void Fit(View view, View camera, Vector3 toSun, float radius, int size)
    {
        Vector3 centre = camera.Position + camera.Forward * radius * 0.85f;
        var turn = Rotations.Look(-toSun, MathF.Abs(toSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        Vector3 local = Quaternion.Conjugate(turn).Rotate(centre);
        float texel = radius * 2f / size;
        local.X = MathF.Round(local.X / texel) * texel;
        local.Y = MathF.Round(local.Y / texel) * texel;
        centre = turn.Rotate(local);
        float depth = radius + 150f;
        view.Set(
            centre + toSun * depth,
            -toSun,
            turn.Rotate(Vector3.UnitY),
            View.ForOpenGl(Matrix4x4.CreateOrthographicLeftHanded(radius * 2f, radius * 2f, 0f, depth + radius * 1.5f))
        );
        view.OpenNearPlane(); // anything in front of it still casts its shadow into the view
    }
}
