using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using FOZ.Content.Levels;

namespace FOZ.Content.Places;

/// <summary>
/// What sets one garage apart from the others, and where things stand in it. Bays lie side by side along x, the
/// leftmost round the origin, with the trucks' tails to the back wall at +z. A second row faces the first across an
/// aisle.
/// </summary>
public sealed record GarageDesign(string Scene, int Bays, int Rows)
{
    /// <summary>
    /// Lengths in metres. Cameras circle a truck within <see cref="CameraReach"/>, and meet neither a wall nor the next
    /// truck.
    /// </summary>
    public const float BayWidth = 10f,
        CameraReach = 7.6f,
        Back = 9.8f,
        Left = -9f,
        Eaves = 7.2f;

    private const float RowDistance = 15f;

    public static readonly GarageDesign Shed = new("Garage Shed", Bays: 2, Rows: 1)
    {
        Name = "GRIT & GREASE",
        Wall = LevelMaterials.Boards,
        WallColor = 0x7C624A,
        Skirting = 0x2F5A5C,
        Frame = 0x8A6844,
        IsTimber = true,
        Floor = 0x77726C,
        Lines = 0xD9A92C,
        Cabinets = 0xB0301C,
        Ridge = 10.4f,
    };

    public static readonly GarageDesign Workshop = new("Garage Workshop", Bays: 5, Rows: 1)
    {
        Name = "BIG AIR MOTORS",
        Wall = PlaceMaterials.Bricks,
        WallColor = 0x9A5640,
        Skirting = 0x27394A,
        Frame = 0x2F4A44,
        Floor = 0x686C72,
        Lines = 0xE8E2D0,
        Cabinets = 0x1F5C9A,
        Ridge = 9.6f,
    };

    public static readonly GarageDesign RaceShop = new("Garage Race Shop", Bays: 10, Rows: 2)
    {
        Name = "FACTORY RACING",
        Wall = PlaceMaterials.Cladding,
        WallColor = 0x4A5058,
        Skirting = 0x17191D,
        Frame = 0xD85410,
        HasLightStrips = true,
        Floor = 0x6C7078,
        Lines = 0xFF6A13,
        Cabinets = 0xE85A10,
        Ridge = 9f,
    };

    /// <summary>The garages by level.</summary>
    public static IReadOnlyList<GarageDesign> All { get; } = [Shed, Workshop, RaceShop];

    /// <summary>The name of the shop, in neon on the wall.</summary>
    public string Name { get; init; } = "";
    public string Wall { get; init; } = "";
    public uint WallColor { get; init; }
    public uint Skirting { get; init; }
    public uint Frame { get; init; }
    public uint Floor { get; init; }
    public uint Lines { get; init; }
    public uint Cabinets { get; init; }
    public float Ridge { get; init; }
    public bool IsTimber { get; init; }
    public bool HasLightStrips { get; init; }

    public string Path => "Places/" + Scene;
    public int Columns => Bays / Rows;
    public float Right => (Columns - 1) * BayWidth - Left;
    public float Front => -Back - (Rows - 1) * RowDistance;
    public Vector3 Middle => new((Left + Right) / 2f, 0f, (Front + Back) / 2f);

    /// <summary>The middles of the wall of belts and of the wall of photos, on the two side walls.</summary>
    public Vector3 Belts => new(Right - 0.06f, 3.95f, 4.6f);
    public static Vector3 Photos => new(Left + 0.06f, 3.4f, 4.6f);

    /// <summary>
    /// The places of the belts of so many careers, seen from the middle of their wall, and their scale. The first ones
    /// hang in the lower row, the later ones above them.
    /// </summary>
    public static (Vector3 Place, float Size)[] BeltHooks(int careers)
    {
        int lower = (careers + 1) / 2;
        return
        [
            .. Enumerable
                .Range(0, careers)
                .Select(i =>
                {
                    var (place, inRow, y) = i < lower ? (i, lower, -0.62f) : (i - lower, careers - lower, 0.62f);
                    return (
                        new Vector3((place - (inRow - 1) / 2f) * 6f / lower, y, -0.06f),
                        MathF.Min(1.5f, 4.5f / lower)
                    );
                }),
        ];
    }

    /// <summary>
    /// Returns the place of a bay. Seen from its camera, each bay has the next one to its left, to match the hub's
    /// arrows.
    /// </summary>
    /// <returns>The bay's middle and heading. At a heading of 0 its truck looks along -z.</returns>
    public (Vector3 Position, float Heading) Bay(int number) =>
        number < Columns
            ? (new Vector3((Columns - 1 - number) * BayWidth, 0f, 0f), 0f)
            : (new Vector3((number - Columns) * BayWidth, 0f, -RowDistance), 180f);

    /// <summary>
    /// Tools stand in a line in front of the back wall, and those that find no room there in front of the doors.
    /// </summary>
    public (Vector3 Position, float Heading) ToolSpot(int number)
    {
        const float step = 2.7f,
            fromWall = 1.65f;
        int alongBack = (int)((Right - Left - 2f) / step);
        return number < alongBack
            ? (new Vector3(Right - 2.2f - number * step, 0f, Back - fromWall), 0f)
            : (new Vector3(Left + 3f + (number - alongBack) * step * 1.4f, 0f, Front + fromWall), 180f);
    }
}
