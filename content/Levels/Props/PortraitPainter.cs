/*
 * Rasterises the model of one portrait on the processor into that portrait's part of the shared
 * picture. The constructor takes the model twice, with a black and a white shirt, and lays its
 * corners out on a grid of samples. Paint lets Fill keep the nearest lit surface in each sample,
 * then PixelAt and Sum average samples into pixels. Texels come from the same picture that is
 * written to, so all triangles are filled before the first pixel is stored.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Paints a portrait from the model of a person, in soft light from above.</summary>
internal sealed class PortraitPainter
{
    private const int Samples = 4; // across and upwards in each pixel
    private const int Rim = 4; // pixels around the body that have its colour too, or its edge would show another one
    private const float Darkest = 0.62f,
        Brightest = 1.12f;

    private static readonly Vector3 toLight = Vector3.Normalize(new(-0.6f, 0.8f, 0.35f));

    private readonly int width = (int)PeoplePicture.PortraitSize.X * Samples,
        height = (int)PeoplePicture.PortraitSize.Y * Samples;
    private readonly Vector2 corner;
    /// <summary>
    /// Corners in samples from the portrait's lower left, y upwards, with the same indices as
    /// positions, normals, uvs, black and white.
    /// </summary>
    private readonly Vector2[] places;
    private readonly Vector3[] positions,
        normals,
        black,
        white;
    private readonly Vector2[] uvs;
    private readonly int[] triangles;
    private readonly Sample[] samples;

    public PortraitPainter(Portrait portrait)
    {
        corner = portrait.Corner;
        Mesh mesh = portrait.ModelIn(Color.Black);
        positions = mesh.Positions;
        normals = mesh.Normals;
        uvs = mesh.Uvs;
        triangles = mesh.Triangles;
        // Whatever differs between a black and a white shirt is the shirt.
        black = Array.ConvertAll(mesh.Colors, Rgb);
        // Colours are matched by index, so both models must have their corners in the same order.
        white = Array.ConvertAll(portrait.ModelIn(Color.White).Colors, Rgb);
        places = Array.ConvertAll(positions, position => (portrait.PixelOf(position) - corner) * Samples);
        samples = new Sample[width * height];
    }

    /// <param name="picture">The picture of all people, which already has their faces and clothes.</param>
    public void Paint(Color32[] picture)
    {
        for (int i = 0; i < triangles.Length; i += 3)
            Fill(picture, triangles[i], triangles[i + 1], triangles[i + 2]);
        for (int y = 0; y < height; y += Samples)
        for (int x = 0; x < width; x += Samples)
            picture[PlaceIn(corner + new Vector2(x, y) / Samples)] = PixelAt(x, y);
    }

    private void Fill(Color32[] picture, int a, int b, int c)
    {
        Vector2 from = places[a],
            ab = places[b] - from,
            ac = places[c] - from;
        Vector2 low = Vector2.Min(from, Vector2.Min(places[b], places[c])),
            high = Vector2.Max(from, Vector2.Max(places[b], places[c]));
        float area = Cross(ab, ac);
        // Triangles without area go too, which keeps the divisions below from dividing by zero.
        if (area >= 0f)
            return; // solid sides look clockwise
        for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(height - 1, (int)high.Y); y++)
        for (int x = Math.Max(0, (int)low.X); x <= Math.Min(width - 1, (int)high.X); x++)
        {
            Vector2 way = new Vector2(x + 0.5f, y + 0.5f) - from;
            float toB = Cross(way, ac) / area,
                toC = Cross(ab, way) / area,
                toA = 1f - toB - toC;
            if (toA < 0f || toB < 0f || toC < 0f)
                continue;
            ref Sample sample = ref samples[y * width + x];
            // The view runs along positive x, so a smaller x is nearer. Where two are equally
            // near, as on a shared edge, the first stays.
            float nearness = -Blend(positions).X;
            if (sample.IsCovered && nearness <= sample.Nearness)
                continue;
            // Blending shortens normals, hence the second normalising. A dot product of 0 gives
            // 0.62, and 1 gives 1.12.
            float light = Numbers.Lerp(Darkest, Brightest, Vector3.Dot(Vector3.Normalize(Blend(normals)), toLight));
            Vector3 texel =
                Rgb(picture[PlaceIn((uvs[a] * toA + uvs[b] * toB + uvs[c] * toC) * PeoplePicture.Size)]) * light;
            sample = new Sample(true, nearness, texel * Blend(black), texel * Blend(white));

            Vector3 Blend(Vector3[] values) => values[a] * toA + values[b] * toB + values[c] * toC;
        }
    }

    private Color32 PixelAt(int x, int y)
    {
        int covered = Sum(x, y, 0, out var color, out bool isShirt);
        // Widens by one pixel a turn and stops at the first colour found. The rim lends only
        // colour: covered still counts the pixel's own 16 samples, so alpha is 0 there, while 8
        // covered samples give 0.5, scaled once more for a shirt.
        for (int rim = 1, found = covered; found == 0 && rim <= Rim; rim++)
            found = Sum(x, y, rim * Samples, out color, out isShirt);
        return new Color(
            color.X,
            color.Y,
            color.Z,
            covered / (float)(Samples * Samples) * (isShirt ? PeoplePicture.CoverOfPale : 1f)
        );
    }

    private int Sum(int x, int y, int reach, out Vector3 color, out bool isShirt)
    {
        int covered = 0,
            shirts = 0;
        color = default;
        // Without these limits, a column beyond the side would read from another row.
        for (int row = Math.Max(0, y - reach); row < Math.Min(height, y + Samples + reach); row++)
        for (int column = Math.Max(0, x - reach); column < Math.Min(width, x + Samples + reach); column++)
        {
            ref readonly Sample sample = ref samples[row * width + column];
            if (!sample.IsCovered)
                continue;
            covered++;
            if (sample.IsShirt)
                shirts++;
            // For a shirt, the difference is the part that grows with its colour.
            color += sample.IsShirt ? sample.White - sample.Black : sample.Black;
        }
        // Empty samples don't count, or edges would darken.
        color /= Math.Max(covered, 1);
        // Exactly half, such as 8 of 16, is not yet a shirt.
        isShirt = shirts * 2 > covered;
        return covered;
    }

    private static int PlaceIn(Vector2 pixel) => (int)pixel.Y * (int)PeoplePicture.Size.X + (int)pixel.X;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static Vector3 Rgb(Color32 color) => new Vector3(color.r, color.g, color.b) / 255f;

    private readonly record struct Sample(bool IsCovered, float Nearness, Vector3 Black, Vector3 White)
    {
        /// <summary>
        /// Both colours already include texel and light, so the threshold applies to the lit red
        /// channel.
        /// </summary>
        public bool IsShirt => White.X - Black.X > 0.1f;
    }
}
