/*
 * Draws 200 random people in each form of detail and checks every mesh by itself: not too many
 * corners, normals of unit length, triangles that face the way their normals point, and feet at
 * the right height. The seed is fixed, so the number in a failure message means the same person in
 * the next run.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests.Levels;

public sealed class FigureTests
{
    // A sheet that is bent the wrong way round isn't drawn at all, and one without length has no light.
    [Theory]
    [InlineData(nameof(Figure.Form.Close), 300)]
    [InlineData(nameof(Figure.Form.Usual), 130)]
    [InlineData(nameof(Figure.Form.Plain), 70)]
    [InlineData(nameof(Figure.Form.Flat), 30)]
    [InlineData(nameof(Figure.Form.Far), 8)]
    public void WhateverPeopleDoTheyAreSeenAndLit(string name, int mostCorners)
    {
        var form = System.Enum.Parse<Figure.Form>(name);
        var random = new SeededRandom(3);
        for (int i = 0; i < 200; i++)
        {
            bool isSeated = i % 2 == 0;
            var person = Person.Any(random, isSeated);
            var figure = new FigureMesh();
            new Figure(figure, person, form, default, Quaternion.Identity).Draw();
            Mesh mesh = figure.Build();
            Assert.InRange(mesh.VertexCount, 1, mostCorners);
            Assert.All(mesh.Normals, normal => Assert.InRange(normal.Length(), 0.99f, 1.01f));

            float wrong = 0f, all = 0f;
            foreach (var corners in mesh.Triangles.Chunk(3))
            {
                var (a, b, c) = (mesh.Positions[corners[0]], mesh.Positions[corners[1]], mesh.Positions[corners[2]]);
                // Its length is twice the triangle's area, so the share below is one of surface: a
                // large sheet turned round weighs more than many slivers.
                Vector3 face = Vector3.Cross(b - a, c - a);
                all += face.Length();
                if (Vector3.Dot(face, corners.Aggregate(Vector3.Zero, (sum, corner) => sum + mesh.Normals[corner])) < 0f) wrong += face.Length();
            }
            // Being strict, this also fails a mesh without any surface, as 0 < 0 is false.
            Assert.True(wrong < all * 0.02f, $"{wrong / all:P0} of number {i} turns its back.");
            Assert.InRange(mesh.Bounds.Min.Y, isSeated ? -0.75f : -0.05f, isSeated ? -0.2f : 0.1f); // on the ground, or on the step below the seat
        }
    }
}
