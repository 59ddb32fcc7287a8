using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// A square of ground in the making, as an even grid of points round the origin. Brushes change it one after another; each is
/// told where a point lies and what is there so far.
/// </summary>
public sealed class Ground
{
    private const float BelowMud = 1.2f; // metres

    private readonly GroundSpot[] spots;

    /// <param name="cells">Along a side; a power of two.</param>
    /// <param name="size">Length of a side in metres.</param>
    public Ground(int cells, float size)
    {
        if (!BitOperations.IsPow2(cells)) throw new ArgumentException($"{cells} is no power of two.", nameof(cells));
        (Cells, Size, Spacing) = (cells, size, size / cells);
        spots = new GroundSpot[(cells + 1) * (cells + 1)];
    }

    public delegate void Brush(Vector2 place, ref GroundSpot spot);

    /// <param name="along">Metres from the path's start.</param>
    /// <param name="side">Metres to the right of the path.</param>
    public delegate void PathBrush(float along, float side, ref GroundSpot spot);

    public int Cells { get; }
    public float Size { get; }
    public float Spacing { get; }

    public ref GroundSpot this[int column, int row] => ref spots[row * (Cells + 1) + column];

    public Vector2 PlaceOf(int column, int row) => new(column * Spacing - Size / 2f, row * Spacing - Size / 2f);

    public Vector3 PointAt(int column, int row)
    {
        Vector2 place = PlaceOf(column, row);
        return new Vector3(place.X, this[column, row].Height, place.Y);
    }

    /// <summary>Brushes over everything.</summary>
    public Ground All(Brush brush) => In(new Rect(-Size / 2f, -Size / 2f, Size, Size), brush);

    /// <summary>Brushes round a point; the brush itself fades towards the edge.</summary>
    public Ground Around(Vector2 centre, float radius, Brush brush) =>
        In(new Rect(centre.X - radius, centre.Y - radius, radius * 2f, radius * 2f), brush);

    /// <summary>Brushes along a path: for tracks, ditches, ramps and banks.</summary>
    /// <param name="reach">How far to both sides.</param>
    public Ground Along(GroundPath path, float reach, PathBrush brush) => In(path.Area(reach), (Vector2 place, ref GroundSpot spot) =>
    {
        var (along, side) = path.Locate(place);
        if (MathF.Abs(side) <= reach) brush(along, side, ref spot);
    });

    /// <summary>Between the points, as a wheel feels it.</summary>
    public GroundSpot At(Vector2 place)
    {
        float x = Numbers.Clamp(place.X / Spacing + Cells / 2f, 0f, Cells), y = Numbers.Clamp(place.Y / Spacing + Cells / 2f, 0f, Cells);
        int column = Math.Min((int)x, Cells - 1), row = Math.Min((int)y, Cells - 1);
        (x, y) = (x - column, y - row);
        GroundSpot a = this[column, row], b = this[column + 1, row], c = this[column, row + 1], d = this[column + 1, row + 1];
        float Mix(float a, float b, float c, float d) => (a * (1f - x) + b * x) * (1f - y) + (c * (1f - x) + d * x) * y;
        return new GroundSpot
        {
            Height = Mix(a.Height, b.Height, c.Height, d.Height),
            Mud = Mix(a.Mud, b.Mud, c.Mud, d.Mud),
            Loose = Mix(a.Loose, b.Loose, c.Loose, d.Loose),
            Grass = Mix(a.Grass, b.Grass, c.Grass, d.Grass),
            Shade = Mix(a.Shade, b.Shade, c.Shade, d.Shade),
        };
    }

    public Vector3 OnGround(float x, float z) => new(x, At(new Vector2(x, z)).Height, z);

    public Vector3 NormalAt(int column, int row)
    {
        int left = Math.Max(column - 1, 0), right = Math.Min(column + 1, Cells), low = Math.Max(row - 1, 0), high = Math.Min(row + 1, Cells);
        return Vector3.Normalize(new Vector3(
            (this[left, row].Height - this[right, row].Height) / ((right - left) * Spacing), 1f,
            (this[column, low].Height - this[column, high].Height) / ((high - low) * Spacing)));
    }

    /// <summary>As something lies there that reaches so far to all sides.</summary>
    public Vector3 NormalOver(Vector2 place, float reach)
    {
        Vector3 Across(float x, float z) => OnGround(place.X + x, place.Y + z) - OnGround(place.X - x, place.Y - z);
        return Vectors.Normalise(Vector3.Cross(Across(0f, reach), Across(reach, 0f)));
    }

    public bool Covers(Vector2 place) => MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) < Size / 2f;

    /// <summary>Lets the sharpest edges crumble, as rain and tyres do.</summary>
    public Ground Weather(int rounds)
    {
        var heights = new float[spots.Length];
        for (int round = 0; round < rounds; round++)
        {
            for (int i = 0; i < spots.Length; i++) heights[i] = spots[i].Height;
            Parallel.For(1, Cells, row =>
            {
                for (int column = 1; column < Cells; column++)
                {
                    int i = row * (Cells + 1) + column;
                    float around = (heights[i - 1] + heights[i + 1] + heights[i - Cells - 1] + heights[i + Cells + 1]) / 4f;
                    spots[i].Height = Numbers.LerpFree(heights[i], around, 0.5f);
                }
            });
        }
        return this;
    }

    /// <summary>How many of the four cells round a point are soft.</summary>
    public int SoftCellsAt(int column, int row)
    {
        return Soft(column, row) + Soft(column - 1, row) + Soft(column, row - 1) + Soft(column - 1, row - 1);

        int Soft(int x, int y) => x >= 0 && y >= 0 && this[x, y].IsSoft ? 1 : 0;
    }

    /// <summary>Of the firm ground: under soft mud it lies so deep that no wheel digs down to it.</summary>
    public HeightMap Heights()
    {
        int points = Cells + 1;
        float[] heights = [.. spots.Select((spot, i) => spot.Height - (SoftCellsAt(i % points, i / points) == 4 ? BelowMud : 0f))];
        return new HeightMap(points, points, Spacing, new Vector3(-Size / 2f, 0f, -Size / 2f), heights);
    }

    /// <summary>Every other point, to a byte: enough for what is drawn on the ground.</summary>
    public HeightMapData RoughHeights()
    {
        float low = spots.Min(spot => spot.Height), high = spots.Max(spot => spot.Height);
        int points = Cells / 2;
        var heights = new byte[points * points];
        for (int i = 0; i < heights.Length; i++)
            heights[i] = (byte)Numbers.RoundToInt(Numbers.InverseLerp(low, high, this[i % points * 2, i / points * 2].Height) * 255f);
        return new HeightMapData(heights, low, high, new Bounds(Vector3.Zero, new Vector3(Size, 0f, Size)), points);
    }

    private Ground In(Rect area, Brush brush)
    {
        int Point(float place) => (int)MathF.Round(Numbers.Clamp((place + Size / 2f) / Spacing, 0f, Cells));
        int fromColumn = Point(area.X), toColumn = Point(area.X + area.Width);
        Parallel.For(Point(area.Y), Point(area.Y + area.Height) + 1, row =>
        {
            for (int column = fromColumn; column <= toColumn; column++) brush(PlaceOf(column, row), ref this[column, row]);
        });
        return this;
    }
}
