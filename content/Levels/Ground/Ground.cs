using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// A rectangle of ground in the making, as an even grid of points. Brushes change it one after another; each is told
/// where a point lies and what is there so far.
/// </summary>
public sealed class Ground
{
    private const float BelowMud = 1.2f; // metres
    private const int BrushBlock = 16; // cells along the side of a block, all of which look at the same pieces of a path

    private readonly GroundSpot[] spots;
    private byte patches;

    /// <param name="spacing">Metres between two points.</param>
    public Ground(Rect area, float spacing)
    {
        Area = area;
        Spacing = spacing;
        Columns = Numbers.RoundToInt(area.Width / spacing);
        Rows = Numbers.RoundToInt(area.Height / spacing);
        spots = new GroundSpot[(Columns + 1) * (Rows + 1)];
    }

    public delegate void Brush(Vector2 place, ref GroundSpot spot);

    /// <param name="along">Metres from the path's start.</param>
    /// <param name="side">Metres to the right of the path.</param>
    public delegate void PathBrush(float along, float side, ref GroundSpot spot);

    public Rect Area { get; }
    public float Spacing { get; }

    // The numbers of cells; there is one more point each way.
    public int Columns { get; }
    public int Rows { get; }

    public ref GroundSpot this[int column, int row] => ref spots[row * (Columns + 1) + column];

    public Vector2 PlaceOf(int column, int row) => Area.Min + new Vector2(column, row) * Spacing;

    public Vector3 PointAt(int column, int row)
    {
        Vector2 place = PlaceOf(column, row);
        return new Vector3(place.X, this[column, row].Height, place.Y);
    }

    /// <summary>Brushes over everything.</summary>
    public Ground All(Brush brush) => In(Area, brush);

    /// <summary>Brushes round a point; the brush itself fades towards the edge.</summary>
    public Ground Around(Vector2 centre, float radius, Brush brush) =>
        In(new Rect(centre.X - radius, centre.Y - radius, radius * 2f, radius * 2f), brush);

    /// <summary>Brushes along a path: for tracks, ditches, ramps and banks.</summary>
    /// <param name="reach">How far to both sides, and beyond both ends.</param>
    public Ground Along(GroundPath path, float reach, PathBrush brush)
    {
        var (from, to) = PointsIn(path.Area(reach * 1.5f));
        for (int low = from.Row; low <= to.Row; low += BrushBlock)
        for (int left = from.Column; left <= to.Column; left += BrushBlock)
        {
            int[] near = path.PiecesNear(
                PlaceOf(left + BrushBlock / 2, low + BrushBlock / 2),
                reach * 1.5f + BrushBlock * Spacing * 0.75f
            );
            if (near.Length == 0)
                continue;
            for (int row = low; row < low + BrushBlock && row <= to.Row; row++)
            for (int column = left; column < left + BrushBlock && column <= to.Column; column++)
            {
                var (along, side) = path.Locate(PlaceOf(column, row), near);
                if (MathF.Abs(side) <= reach && along >= -reach && along <= path.Length + reach)
                    brush(along, side, ref this[column, row]);
            }
        }
        return this;
    }

    /// <summary>
    /// Returns the ground between the points, as a wheel feels it. Beyond the border it goes on as it ends.
    /// </summary>
    public GroundSpot At(Vector2 place)
    {
        Vector2 cell = Vector2.Clamp((place - Area.Min) / Spacing, Vector2.Zero, new Vector2(Columns, Rows));
        int column = Math.Min((int)cell.X, Columns - 1),
            row = Math.Min((int)cell.Y, Rows - 1);
        float x = cell.X - column,
            y = cell.Y - row;
        GroundSpot a = this[column, row],
            b = this[column + 1, row],
            c = this[column, row + 1],
            d = this[column + 1, row + 1];
        float Mix(float a, float b, float c, float d) => (a * (1f - x) + b * x) * (1f - y) + (c * (1f - x) + d * x) * y;
        return a with
        {
            Height = Mix(a.Height, b.Height, c.Height, d.Height),
            Mud = Mix(a.Mud, b.Mud, c.Mud, d.Mud),
            Loose = Mix(a.Loose, b.Loose, c.Loose, d.Loose),
            Grass = Mix(a.Grass, b.Grass, c.Grass, d.Grass),
            Stain = Mix(a.Stain, b.Stain, c.Stain, d.Stain),
            Worn = Mix(a.Worn, b.Worn, c.Worn, d.Worn),
            Thrown = Mix(a.Thrown, b.Thrown, c.Thrown, d.Thrown),
            Shade = Mix(a.Shade, b.Shade, c.Shade, d.Shade),
        };
    }

    public Vector3 OnGround(float x, float z) => new(x, At(new Vector2(x, z)).Height, z);

    public Vector3 NormalAt(int column, int row)
    {
        int left = Math.Max(column - 1, 0),
            right = Math.Min(column + 1, Columns),
            low = Math.Max(row - 1, 0),
            high = Math.Min(row + 1, Rows);
        return Vector3.Normalize(
            new Vector3(
                (this[left, row].Height - this[right, row].Height) / ((right - left) * Spacing),
                1f,
                (this[column, low].Height - this[column, high].Height) / ((high - low) * Spacing)
            )
        );
    }

    /// <summary>Returns the ground's normal for something that lies there and reaches so far to all sides.</summary>
    public Vector3 NormalOver(Vector2 place, float reach)
    {
        Vector3 Across(float x, float z) => OnGround(place.X + x, place.Y + z) - OnGround(place.X - x, place.Y - z);
        return Vectors.Normalise(Vector3.Cross(Across(0f, reach), Across(reach, 0f)));
    }

    public bool Covers(Vector2 place) => Area.Contains(place);

    /// <summary>Lets the sharpest edges crumble, as rain and tyres do.</summary>
    public Ground Weather()
    {
        float[] heights = Array.ConvertAll(spots, spot => spot.Height);
        for (int row = 1; row < Rows; row++)
        for (int column = 1; column < Columns; column++)
        {
            int i = row * (Columns + 1) + column;
            float around = (heights[i - 1] + heights[i + 1] + heights[i - Columns - 1] + heights[i + Columns + 1]) / 4f;
            spots[i].Height = Numbers.LerpFree(heights[i], around, 0.5f);
        }
        return this;
    }

    /// <summary>
    /// Adds the relief that is seen but not felt. Call <see cref="Heights"/> first, or the solid ground would include
    /// it.
    /// </summary>
    public void Roughen(float softness)
    {
        for (int row = 0; row <= Rows; row++)
        for (int column = 0; column <= Columns; column++)
            if (!IsSeam(column, row))
                this[column, row].Height += FineRelief.At(PlaceOf(column, row), this[column, row], softness);
    }

    /// <summary>Returns a number that no patch has yet.</summary>
    public byte NewPatch() => checked(++patches);

    /// <summary>Whether the cells round a point belong to different patches.</summary>
    public bool IsSeam(int column, int row)
    {
        int left = Math.Max(column - 1, 0),
            low = Math.Max(row - 1, 0),
            patch = this[column, row].Patch;
        return this[left, row].Patch != patch || this[column, low].Patch != patch || this[left, low].Patch != patch;
    }

    /// <summary>
    /// The heights of the firm ground: under patches of mud it lies so deep that no wheel digs down to it.
    /// </summary>
    public HeightMap Heights()
    {
        var heights = new float[spots.Length];
        for (int i = 0; i < heights.Length; i++)
            heights[i] =
                spots[i].Height - (spots[i].Patch > 0 && !IsSeam(i % (Columns + 1), i / (Columns + 1)) ? BelowMud : 0f);
        return new HeightMap(Columns + 1, Rows + 1, Spacing, new Vector3(Area.X, 0f, Area.Y), heights);
    }

    /// <summary>
    /// The heights of fewer points, in a byte each: enough for what is drawn on the ground. The map is square, whatever
    /// the ground's shape.
    /// </summary>
    public HeightMapData RoughHeights()
    {
        float low = spots.Min(spot => spot.Height),
            high = spots.Max(spot => spot.Height),
            size = MathF.Max(Area.Width, Area.Height);
        int points = Math.Min(Math.Max(Columns, Rows) / 2, 512);
        var heights = new byte[points * points];
        for (int i = 0; i < heights.Length; i++)
        {
            Vector2 place = Area.Center + (new Vector2(i % points, i / points) / points - new Vector2(0.5f)) * size;
            heights[i] = (byte)Numbers.RoundToInt(Numbers.InverseLerp(low, high, At(place).Height) * 255f);
        }
        return new HeightMapData(heights, low, high, new Bounds(Area.Center.MapXZ(), Area.Size.MapXZ()), points);
    }

    private ((int Column, int Row) From, (int Column, int Row) To) PointsIn(Rect area)
    {
        return (PointNear(area.Min), PointNear(area.Max));

        (int, int) PointNear(Vector2 place) =>
            (
                Math.Clamp(Numbers.RoundToInt((place.X - Area.X) / Spacing), 0, Columns),
                Math.Clamp(Numbers.RoundToInt((place.Y - Area.Y) / Spacing), 0, Rows)
            );
    }

    private Ground In(Rect area, Brush brush)
    {
        var (from, to) = PointsIn(area);
        for (int row = from.Row; row <= to.Row; row++)
        for (int column = from.Column; column <= to.Column; column++)
            brush(PlaceOf(column, row), ref this[column, row]);
        return this;
    }
}
