using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TelevisionCrewTests
{
    private static readonly Vector3 first = new(14f, 2.4f, 0f);

    /// <summary>Trucks drive along z, and a wall stands between them and the camera.</summary>
    [Theory]
    [InlineData(0f, 0f, 0f, 0f)] // nothing: it stays where it is
    [InlineData(3f, 30f, 2f, 12f)] // a long wall: the camera looks over it, or goes in front of it
    [InlineData(18f, 6f, 4f, 12f)] // a tower: the camera steps in front of it
    public void ACameraGoesToWhereItSeesTheTrucks(float height, float halfLength, float least, float most)
    {
        var ground = new Ground(new Rect(-30f, -30f, 60f, 60f), 1f);
        var wall = new Mesh
        {
            Positions =
            [
                new(7f, 0f, -halfLength),
                new(7f, height, -halfLength),
                new(7f, height, halfLength),
                new(7f, 0f, halfLength),
            ],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        var sight = new Sightlines(ground, height > 0f ? [(wall, Matrix4x4.Identity)] : []);
        TelevisionCrew.Subject[] trucks =
        [
            .. Enumerable.Range(-8, 17).Select(z => new TelevisionCrew.Subject(new Vector3(0f, 0f, z * 2f), 1f)),
        ];
        var cameras = new List<LevelPlan.View> { new("TV 1", first, default) };
        new TelevisionCrew(ground, sight, trucks, isFree: place => place.X > 3f).Place(cameras);

        Vector3 eye = cameras[0].Position;
        Assert.InRange(Vector3.Distance(first, eye), least, most);
        Assert.True(
            trucks.Count(truck => sight.Sees(eye, truck.Foot + Vector3.UnitY * 2f)) >= trucks.Length - 1,
            $"From {eye} it loses trucks."
        );
    }
}
