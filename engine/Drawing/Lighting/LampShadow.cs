/*
 * Renders a depth picture for up to four shadow-casting lamps and gives the shaders a matrix to
 * look each one up. LampTable.Fill has to run first for the same frame block, because Draw walks
 * its sorted list and adds to the lamp entries it wrote. The map is created when the first such
 * lamp turns up and kept until Release.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>The shadows of up to four lamps, a quarter of one texture for each.</summary>
internal static class LampShadow
{
    public const int Most = 4;
    private const int Size = 2048,
        Quarter = Size / 2;

    private static readonly View view = new();
    private static readonly DrawList list = new();
    private static ShadowMap? map;

    public static void Draw(View camera, int layerMask, ref FrameBlock frame, ref Fingerprint picture)
    {
        int count = 0;
        for (int i = 0; i < LampTable.Count && count < Most; i++)
        {
            var lamp = LampTable.Lamp(i);
            if (!lamp.CastsShadows)
                continue;
            if (map is not { IsUsable: true })
                map = new ShadowMap(Size, Size, FrameTextures.LampShadow, Most);

            // A point light casts shadows too, but only forward, within a wide cone.
            float cone = lamp.Kind == LightKind.Spot ? MathF.Min(lamp.SpotAngle, 150f) : 150f;
            // The near plane is a twentieth of the range, at most 0.5: a range of 4 gives 0.2. It
            // thus stays above zero and below the far plane, as the projection demands.
            view.Set(
                lamp.Placement.Position,
                lamp.Placement.Forward,
                lamp.Placement.Up,
                View.ForOpenGl(
                    Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(
                        cone * Numbers.DegreesToRadians,
                        1f,
                        MathF.Min(0.5f, lamp.Range * 0.05f),
                        lamp.Range
                    )
                )
            );
            // Lamps 0 to 3 get the corners (0, 0), (0.5, 0), (0, 0.5) and (0.5, 0.5), so the last
            // one starts at texel 1024, 1024.
            var corner = new Vector2(count % 2, count / 2) * 0.5f;
            // The offsets in the last row are scaled by the depth, which the shader divides by.
            frame.LampShadows[count] =
                view.ToClip
                * new Matrix4x4(
                    0.25f,
                    0f,
                    0f,
                    0f,
                    0f,
                    0.25f,
                    0f,
                    0f,
                    0f,
                    0f,
                    0.5f,
                    0f,
                    corner.X + 0.25f,
                    corner.Y + 0.25f,
                    0.5f,
                    1f
                );
            // The two numbers differ once a lamp without shadows comes earlier: if lamp 0 casts
            // none, lamp 1 gets quarter 0.
            frame.Lamps[i].Light.W = count;
            list.CollectForShadow(
                view,
                camera,
                lamp.IsFloodlight ? layerMask & BodyShade.Mask : layerMask,
                MathF.Min(lamp.Range * 0.01f, 0.5f)
            );
            map.Draw(
                count,
                (int)(corner.X * Size),
                (int)(corner.Y * Size),
                Quarter,
                view,
                list,
                ref frame,
                ref picture
            );
            count++;
        }
        // A count above zero also proves that the map exists.
        if (count > 0)
            map!.Bind();
    }

    public static void Release()
    {
        map?.Dispose();
        map = null;
    }
}
