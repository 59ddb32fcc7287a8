using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// The picture of a person from the front, for weak machines: it costs them less than a body, and shows more. It turns
/// to the viewer, and its shirt takes any colour.
/// </summary>
internal sealed class Portrait
{
    /// <summary>Metres that each pixel shows. The shader of crowds knows from it how wide a portrait is.</summary>
    public const float Pixel = 0.0092f;

    // Added to the first texture coordinate, so that the shader can tell portraits from bodies. Half of the portraits
    // are mirrored.
    private const float Mark = 2f,
        MirroredMark = 4f;

    private readonly Vector2 low,
        high; // how far to the right and upwards it reaches from the foot, in metres

    private Portrait(int number, Vector2 corner)
    {
        Corner = corner;
        Person = Person.Any(new SeededRandom(number), isSeated: number % 3 == 0);
        Vector2[] places = [.. ModelIn(Color.White).Positions.Select(InView)];
        low = places.Aggregate(Vector2.Min);
        high = places.Aggregate(Vector2.Max);
    }

    public static Portrait[] All { get; } =
    [.. PeoplePicture.Portraits.Select((corner, number) => new Portrait(number, corner))];

    public Person Person { get; }

    /// <summary>The lower left corner of its part of the picture, in pixels.</summary>
    public Vector2 Corner { get; }

    /// <summary>Returns a portrait of somebody who sits or stands as this person does.</summary>
    public static Portrait Like(Person person)
    {
        Portrait[] alike = Array.FindAll(All, portrait => portrait.Person.IsSeated == person.IsSeated);
        return alike[(int)(person.Moment * 7919f) % alike.Length];
    }

    /// <summary>The model of the person it shows.</summary>
    public Mesh ModelIn(Color top)
    {
        var mesh = new PeopleMesh();
        new PersonModel(mesh, Person.In(top), PersonModel.Form.Close, default, Quaternion.Identity).Draw();
        return mesh.Build();
    }

    /// <summary>Returns the pixel of the whole picture that shows a point of the model.</summary>
    public Vector2 PixelOf(Vector3 point) => PixelOf(InView(point));

    /// <param name="person">The person whose shirt and whose jumps the portrait takes over.</param>
    /// <param name="foot">Where the person stands, or the seat under them.</param>
    public void Draw(PeopleMesh mesh, Person person, Vector3 foot, Quaternion turn)
    {
        Vector2 from = PixelOf(low) / PeoplePicture.Size,
            to = PixelOf(high) / PeoplePicture.Size;
        bool isMirrored = (int)(person.Moment * 6133f) % 2 == 0;
        if (isMirrored)
            (from.X, to.X) = (to.X, from.X);
        Vector2 mark = Vector2.UnitX * (isMirrored ? MirroredMark : Mark);
        mesh.AddPortrait(
            foot + Vector3.UnitY * low.Y,
            foot + Vector3.UnitY * high.Y,
            from + mark,
            to + mark,
            person.TopColor.WithAlpha(person.Moment),
            Vector3.Normalize(turn.Rotate(-Vector3.UnitX) + Vector3.UnitY * 0.4f)
        );
    }

    private static Vector2 InView(Vector3 point) => new(-point.Z, point.Y);

    private Vector2 PixelOf(Vector2 place) =>
        Corner + new Vector2(PeoplePicture.PortraitSize.X / 2f + place.X / Pixel, 2f + (place.Y - low.Y) / Pixel);
}
