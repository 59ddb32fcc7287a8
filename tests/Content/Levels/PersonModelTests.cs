/*
 * Checks both ways of showing a spectator: as a mesh drawn by PersonModel, and as a flat portrait
 * that PortraitPainter puts into one picture shared by all. Meshes are judged by their corners,
 * normals, facing and height above the ground, portraits by counting pixels by their alpha.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PersonModelTests
{
    // A sheet that is bent the wrong way round isn't drawn at all, and one without length has no light.
    [Theory]
    [InlineData("Close", 260)]
    [InlineData("Usual", 110)]
    [InlineData("Plain", 70)]
    [InlineData("Far", 8)]
    public void SpectatorsAreVisibleAndLitInEveryPose(string form, int usualCorners)
    {
        const int People = 200;
        // One sequence serves all people, so who number i is depends on those drawn before.
        var random = new SeededRandom(3);
        int corners = 0;
        for (int i = 0; i < People; i++)
        {
            bool isSeated = i % 2 == 0;
            var people = new PeopleMesh();
            new PersonModel(
                people,
                Person.Any(random, isSeated),
                Enum.Parse<PersonModel.Form>(form),
                default,
                Quaternion.Identity
            ).Draw();
            Mesh mesh = people.Build();
            corners += mesh.VertexCount;
            Assert.All(mesh.Normals, normal => Assert.InRange(normal.Length(), 0.99f, 1.01f));
            Assert.True(ShareTurnedAway(mesh) < 0.08f, $"{ShareTurnedAway(mesh):P0} of number {i} can't be seen."); // the undersides of arms and hats
            Assert.InRange(mesh.Bounds.Min.Y, isSeated ? -0.75f : -0.05f, isSeated ? -0.2f : 0.1f); // on the ground, or on the step below the seat
        }
        // The limit is for the average, so a single person may have more corners. Whole-number
        // division drops the fraction.
        Assert.InRange(corners / People, 1, usualCorners); // there are thousands of them
    }

    // Weak machines show nothing else of the crowd.
    [Fact]
    public void EveryPortraitShowsAWholePersonInATintableShirt()
    {
        Vector2 size = PeoplePicture.Size;
        var picture = new Color32[(int)size.X * (int)size.Y];
        // Starting from white rather than from zeros, the painter has to clear the surroundings of
        // a person itself.
        Array.Fill(picture, new Color32(255, 255, 255));
        foreach (var portrait in Portrait.All)
        {
            new PortraitPainter(portrait).Paint(picture);
            // Cuts out the portrait row by row, so below i % columns is the column within it, and
            // the first and last columns entries are its outer rows.
            Color32[] pixels =
            [
                .. from y in Enumerable.Range((int)portrait.Corner.Y, (int)PeoplePicture.PortraitSize.Y)
                from x in Enumerable.Range((int)portrait.Corner.X, (int)PeoplePicture.PortraitSize.X)
                select picture[y * (int)size.X + x],
            ];
            // Alpha tells the parts apart: 181 to 187 counts as shirt, 255 as the rest of the
            // person.
            int columns = (int)PeoplePicture.PortraitSize.X,
                shirt = pixels.Count(pixel => pixel.a is > 180 and < 188),
                rest = pixels.Count(pixel => pixel.a == 255);
            Assert.InRange(shirt, 700, 7000);
            Assert.InRange(rest, 1200, 9000);
            // Someone who touches the outermost ring of pixels would be cut off there.
            Assert.All(
                pixels.Where(
                    (_, i) =>
                        i % columns == 0 || i % columns == columns - 1 || i < columns || i >= pixels.Length - columns
                ),
                pixel => Assert.Equal(0, pixel.a)
            );
        }
    }

    /// <summary>
    /// Weighs triangles by area and compares each with the sum of its corners' normals. With one of
    /// area 3 and a reversed one of area 1 the result is 2 / 8 = 0.25, as the doubled areas cancel
    /// out. A mesh without surface gives NaN, which fails the caller's comparison.
    /// </summary>
    private static float ShareTurnedAway(Mesh mesh)
    {
        float away = 0f,
            all = 0f;
        foreach (var corners in mesh.Triangles.Chunk(3))
        {
            Vector3 a = mesh.Positions[corners[0]],
                b = mesh.Positions[corners[1]],
                c = mesh.Positions[corners[2]],
                face = Vector3.Cross(b - a, c - a);
            Vector3 normal = mesh.Normals[corners[0]] + mesh.Normals[corners[1]] + mesh.Normals[corners[2]];
            all += face.Length();
            if (Vector3.Dot(face, normal) < 0f)
                away += face.Length();
        }
        return away / all;
    }
}
