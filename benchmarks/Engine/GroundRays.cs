/*
 * Measures how many rays a second PhysicsWorld.Raycast answers and sets that against Jitter2's own
 * dynamic tree. Run makes one array of rays for both sides; the engine's side is timed inside the
 * engine on placed terrain, and RateOfTriangleTree then builds a separate world from a mesh of the
 * same size. Both return rays per second, so more is better.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace FOZ.Benchmarks;

/// <summary>Wheel rays on ground of 80,000 triangles, against the physics library's own tree of triangles.</summary>
internal static class GroundRays
{
    private const int Rays = 20_000;

    public static IEnumerable<Figure> Run()
    {
        var rays = new Ray[Rays];
        // The fixed seed yields the same rays in each run, which keeps results comparable.
        var random = new SeededRandom(3);
        for (int i = 0; i < Rays; i++)
            rays[i] = new Ray(
                new Vector3(random.Next(-95f, 95f), 2f, random.Next(-95f, 95f)),
                new Vector3(random.Next(-0.2f, 0.2f), -1f, random.Next(-0.2f, 0.2f))
            );

        double own = Measure.InEngine(() =>
        {
            Terrain.Place(200);
            return Rays
                / Measure.Best(() =>
                {
                    foreach (var ray in rays)
                        PhysicsWorld.Raycast(ray, 5f, out _);
                });
        });
        double other = RateOfTriangleTree(rays);
        // With MoreIsBetter the budget is a lower limit: the engine has to reach twice the rate of
        // the library's tree.
        yield return new Figure("ground-rays", own, "rays/s")
        {
            Other = other,
            Budget = 2.0 * other,
            MoreIsBetter = true,
        };
    }

    private static double RateOfTriangleTree(Ray[] rays)
    {
        var mesh = Terrain.Make(200);
        var triangles = new List<JTriangle>();
        // Three indices make a triangle, so i = 3 takes the corners at 3, 4 and 5 of the index
        // list.
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            triangles.Add(new JTriangle(Corner(i), Corner(i + 1), Corner(i + 2)));
        using var world = new World();
        var body = world.CreateRigidBody();
        body.MotionType = MotionType.Static;
        // Preserve keeps the mass as it is instead of working it out from the shapes, which are
        // flat triangles without volume.
        body.AddShapes(
            TriangleShape.CreateAllShapes(new TriangleMesh(triangles, false)),
            MassInertiaUpdateMode.Preserve
        );
        return Rays
            / Measure.Best(() =>
            {
                foreach (var ray in rays)
                    world.DynamicTree.RayCast(
                        Convert(ray.Origin),
                        Convert(ray.Direction),
                        5f,
                        null,
                        null,
                        out _,
                        out _,
                        out _
                    );
            });

        // Goes from a place in the index list to the vertex it names, and from there to its
        // position.
        JVector Corner(int i) => Convert(mesh.Positions[mesh.Triangles[i]]);
    }

    private static JVector Convert(Vector3 v) => new(v.X, v.Y, v.Z);
}
