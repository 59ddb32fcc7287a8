/*
 * Checks that a wheel which resumes its skid marks, after another wheel has overwritten its old
 * ones in the ring of 16, starts a new strip.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SkidmarksTests : HeadlessTest
{
    [Fact]
    public void ResumedSkidmarksDoNotConnectToAnotherWheelsMarks()
    {
        var marks = new Skidmarks(16);
        (int Last, int Previous) standing = (-1, -1),
            circling = (-1, -1);
        Lay(ref standing, 4, z: 0f);
        Lay(ref circling, 20, z: 50f); // once round the ring
        Lay(ref standing, 4, z: 2f);

        EngineLoop.Frame(0.1);
        marks.Update();
        Mesh mesh = SceneObject.FindFirst<MeshHolder>()!.SharedMesh!;
        // Triangles that repeat a corner have no area, so they are left out.
        Vector3[][] drawn =
        [
            .. mesh
                .Triangles.Chunk(3)
                .Where(corners => corners.Distinct().Count() == 3)
                .Select(corners => corners.Select(corner => mesh.Positions[corner]).ToArray()),
        ];
        Assert.NotEmpty(drawn);
        // Marks of one wheel lie 0.5 apart, whereas a strip joining the two wheels would span at
        // least 48, from z = 2 to z = 50.
        Assert.All(drawn, corners => Assert.True(Vector3.Distance(corners[0], corners[1]) < 2f));
        marks.Destroy();

        void Lay(ref (int Last, int Previous) wheel, int count, float z)
        {
            for (int i = 0; i < count; i++)
                marks.AddSkidMark(
                    new Vector3(0f, 0f, z + i * 0.5f),
                    Vector3.UnitY,
                    0.3f,
                    false,
                    ref wheel.Last,
                    ref wheel.Previous
                );
        }
    }
}
