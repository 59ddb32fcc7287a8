using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>The colours that lie over a ground's own: grass, stains, rubber, pools of light.</summary>
public static class GroundPictures
{
    /// <summary>How many times brighter a tint can make the earth's colour.</summary>
    public const float TintRange = 2.5f;

    /// <summary>Paints the ground's tint. Alpha is the share of loose dirt.</summary>
    public static Color32[] Tint(Venue venue, Ground ground, int width, int height)
    {
        Soil soil = venue.Soil;
        Vector4 packed = soil.Packed.Linear,
            loose = soil.Loose.Linear,
            stain = soil.Stain.Linear;
        float grain = 0.34f * width / ground.Area.Width; // as fine as the picture can show
        var pixels = new Color32[width * height];
        var light = new ReliefLight(venue.Mood.SunAt.Heading, soil.Softness, width, ground.Area.Width / width);
        for (int i = 0; i < pixels.Length; i++)
        {
            Vector2 place =
                ground.Area.Min
                + new Vector2((i % width + 0.5f) / width, (i / width + 0.5f) / height) * ground.Area.Size;
            var spot = ground.At(place);
            Vector4 earth = Vector4.Lerp(packed, loose, Numbers.Smooth((spot.Loose - 0.35f) / 0.3f)),
                color = earth;
            if (spot.Grass + spot.Stain > 0.02f)
            {
                float clumps = GradientNoise.Layered(place.X * grain, place.Y * grain, 2);
                color = Vector4.Lerp(color, stain, Numbers.Clamp01(spot.Stain * (1f + clumps * 0.8f)));
                float cover = Numbers.Smooth((spot.Grass * 1.5f - 0.5f + clumps * 0.8f) / 0.5f);
                if (cover > 0f)
                    color = Vector4.Lerp(color, venue.CoverAt(place).Linear * (1f + clumps * 0.3f), cover);
            }
            Vector4 lit =
                new Vector4(venue.LightAt(place), 1f)
                * ((1f - spot.Worn * soil.Rubber) * (1f - spot.Shade * 0.6f) * light.Next(place, spot) / TintRange);
            pixels[i] = Color
                .FromLinear(Vector4.Min(color / earth * lit, Vector4.One))
                .WithAlpha(Numbers.Clamp01(spot.Loose));
        }
        return pixels;
    }

    /// <summary>
    /// The colours of the dirt that wheels throw up, place by place. It stands in the same pools of light as the
    /// ground, or it would look black over them.
    /// </summary>
    public static SurfaceColorMap Dirt(Venue venue, Ground ground)
    {
        const float Apart = 4f; // metres
        Soil soil = venue.Soil;
        int width = (int)ground.Area.Width,
            height = (int)ground.Area.Height;
        var picture = new Texture(width, height, mipmaps: false);
        for (int i = 0; i < width * height; i++)
        {
            Vector2 place = ground.Area.Min + new Vector2(i % width + 0.5f, i / width + 0.5f);
            var spot = ground.At(place);
            Color dirt = Color.Lerp(
                Color.Lerp(Color.Lerp(soil.Packed, soil.Loose, spot.Loose), soil.Grass, spot.Grass),
                soil.Mud,
                spot.Mud * 1.5f
            );
            picture.Pixels[i] = Color.FromLinear(
                Vector4.Min(dirt.Linear * new Vector4(venue.LightAt(place), 1f), Vector4.One)
            );
        }
        return SurfaceColorMap.Create(picture, new Bounds(Vector3.Zero, ground.Area.Size.MapXZ()), Apart);
    }
}
