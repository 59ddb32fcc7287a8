using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Records;
using static FOZ.Content.Trucks.TruckLayout;

namespace FOZ.Content.Trucks;

/// <summary>
/// The description of one body, and the surface that all its panels are cut from. In metres, in the space of
/// <see cref="TruckLayout"/>. Every body fits round the same frame, roll cage and engines.
/// </summary>
public sealed record BodyPlan(TruckType Type, string Name, Glasshouse Cab)
{
    public const float ArchLength = 0.72f;

    private const float ShoulderDegrees = 74f,
        Band = 0.1f;

    /// <summary>The ends of the flanks; the rounded faces of nose and tail come on top.</summary>
    public float Nose { get; init; } = 2.62f;
    public float Tail { get; init; } = -2.6f;

    /// <summary>The height of the flank's upper edge, and half the width below it.</summary>
    public Sweep Top { get; init; } = 2.54f;
    public Sweep Width { get; init; } = 1.06f;

    /// <summary>How far the middle of the hood rises above its edges.</summary>
    public Sweep Crown { get; init; } = 0.05f;

    /// <summary>Width and height of the curve by which the flank turns inwards at its top.</summary>
    public Vector2 Shoulder { get; init; } = new(0.15f, 0.11f);

    /// <summary>How far the sill is drawn in, and the crease below the shoulder stands out.</summary>
    public float Tuck { get; init; } = 0.08f;
    public float Crease { get; init; } = 0.016f;

    public FenderKind FrontFenders { get; init; }
    public FenderKind RearFenders { get; init; }
    public float Flare { get; init; } = 0.08f;
    public bool HasSquareArches { get; init; }

    /// <summary>
    /// How far nose and tail lean towards the cab for each metre of height, and how far the nose's corners lie behind
    /// its middle.
    /// </summary>
    public float Rake { get; init; } = 0.08f;
    public float TailRake { get; init; }
    public float Bow { get; init; } = 0.07f;
    public float NoseRadius { get; init; } = 0.05f;
    public float TailRadius { get; init; } = 0.04f;

    public GrillPattern Grill { get; init; }
    public float GrillHalfWidth { get; init; } = 0.56f;
    public LampKind Lamps { get; init; }

    /// <summary>The places where the side of the cab is divided into doors and pillars, from back to front.</summary>
    public float[] DoorGaps { get; init; } = [-0.5f];

    /// <summary>A box that closes the rear for good; canopies can be taken off.</summary>
    public Glasshouse? Box { get; init; }
    public Glasshouse[] Canopies { get; init; } = [];
    public Trim[] OnBed { get; init; } = [];
    public Trim[] OnFenders { get; init; } = [];
    public Trim[] OnNose { get; init; } = [];

    /// <summary>The styles of a pro truck's bumpers; the others can be bought with any.</summary>
    public (int Front, int Rear) Bumpers { get; init; } = (1, 2);

    /// <summary>The colour that its maker painted it, which shows where later coats have flaked off.</summary>
    public uint? FirstCoat { get; init; }

    /// <summary>The livery of a pro truck. Such trucks have no panels but their own.</summary>
    public Livery? Livery { get; init; }

    public string Folder => $"{PartTable.Models}{Type}/";

    /// <summary>
    /// Whether there is room for an engine under the hood. Otherwise the cab reaches over the front wheels.
    /// </summary>
    public bool HasLongHood => Cab.Front < 1.1f;

    /// <summary>Half the width where hood and glasshouses begin.</summary>
    public float Edge(float z) => Width[z] - Shoulder.X * (1f - MathF.Cos(ShoulderDegrees * Numbers.DegreesToRadians));

    /// <summary>The height of what closes the body from above. It is flat behind the windscreen.</summary>
    public float Deck(float x, float z)
    {
        float across = MathF.Min(MathF.Abs(x) / Edge(z), 1f);
        return Top[z] + Crown[z] * (1f - across * across) * Ease(Cab.Front - 0.8f, Cab.Front - 0.3f, z);
    }

    public float ArchHeight(float axle) =>
        MathF.Min(
            0.54f,
            MathF.Min(Waist(axle), MathF.Min(Waist(axle - 0.4f), Waist(axle + 0.4f)) + 0.03f) - SillHeight - 0.06f
        );

    /// <summary>The lower edge of the flank: the sill, or an arch.</summary>
    public float Bottom(float z)
    {
        float axle = AxleZ * Numbers.Sign(z),
            along = MathF.Abs(z - axle) / ArchLength;
        if (along >= 0.9999f)
            return SillHeight;
        return SillHeight
            + ArchHeight(axle) * (HasSquareArches ? 1f - MathF.Pow(along, 5f) : MathF.Sqrt(1f - along * along));
    }

    /// <summary>The right flank, cut across at a place: from its lower edge over the crease and the shoulder.</summary>
    /// <param name="flare">How far the arch there is pressed outwards.</param>
    public Vector3[] Section(ModelKit kit, float z, float flare)
    {
        var (lower, round) = kit.Level switch
        {
            0 => (6, 4),
            1 => (3, 2),
            _ => (1, 1),
        };
        float waist = Waist(z),
            bottom = Bottom(z),
            width = Width[z];
        var points = new List<Vector2>();
        for (int row = 0; row <= lower; row++)
        {
            float y = Numbers.Lerp(bottom, waist, (float)row / lower),
                depth = (waist - y) / (waist - SillHeight);
            // Widest at a third of the way down: the sheet above that mirrors the sky, and the sheet below it the
            // ground.
            points.Add(new Vector2(width - Crease + Tuck * depth * (1.9f - 2.7f * depth), y));
        }
        if (kit.IsFinest)
            points.AddRange(new Vector2(width - Crease, waist + Band * 0.2f), new Vector2(width, waist + Band * 0.5f));
        for (int step = 0; step <= round; step++)
        {
            var (sin, cos) = MathF.SinCos(ShoulderDegrees * Numbers.DegreesToRadians * step / round);
            points.Add(
                new Vector2(
                    width - Shoulder.X * (1f - cos),
                    waist + Band + Shoulder.Y * sin / MathF.Sin(ShoulderDegrees * Numbers.DegreesToRadians)
                )
            );
        }
        return [.. points.Select(point => new Vector3(point.X + flare * Swell(z, point.Y), point.Y, z))];
    }

    /// <summary>Leans and bows the two ends; everything near them goes through here last.</summary>
    public Vector3 Bend(Vector3 point)
    {
        float nose = Ease(Nose - 1f, Nose, point.Z),
            tail = Ease(Tail + 0.8f, Tail, point.Z),
            above = point.Y - 1.9f;
        float aside = MathF.Min(MathF.Abs(point.X), Width[Nose] + 0.05f); // fenders beside a narrow nose stay straight
        return point with { Z = point.Z - nose * (Bow * aside * aside + Rake * above) + tail * TailRake * above };
    }

    public static float Ease(float from, float to, float value) => Numbers.Smooth(Numbers.InverseLerp(from, to, value));

    private float Waist(float z) => Top[z] - Shoulder.Y - Band;

    /// <summary>1 at the edge of an arch, and 0 where the flank meets the hood or the next panel.</summary>
    private float Swell(float z, float y)
    {
        float axle = AxleZ * Numbers.Sign(z),
            power = HasSquareArches ? 3f : 2f;
        float along = MathF.Abs(z - axle) / ArchLength,
            up = MathF.Max(y - SillHeight, 0f) / ArchHeight(axle);
        float distance = (MathF.Pow(MathF.Pow(along, power) + MathF.Pow(up, power), 1f / power) - 1f) * 0.6f;
        return (1f - Ease(0f, 0.3f, distance))
            * Ease(Top[z], Top[z] - 0.22f, y)
            * Ease(Nose, Nose - 0.16f, z)
            * Ease(Tail, Tail + 0.16f, z);
    }
}
