/*
 * Draws projectors, camera views and meshes as lines on the developer's overlay. Beam and View
 * both reduce their subject to a near and a far rectangle, which Shaft joins into a wire box or
 * pyramid.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Lines for the developer's view of a decal painter.</summary>
internal static class DecalGizmos
{
    private const float Reach = 10f; // metres

    public static void Beam(DecalProjector? projector, Color color)
    {
        // Scale is half the side of the beam, so a scale of 0.5 draws a shaft one metre wide.
        if (projector is not null)
            Shaft(
                projector.Position,
                projector.Rotation,
                new Vector2(projector.Scale),
                new Vector2(projector.Scale),
                color
            );
    }

    public static void View(Cameras.Behaviour camera, Color color)
    {
        // Half the height at the far end: a field of view of 60 degrees gives 10 * tan(30°), about
        // 5.8 metres.
        float halfHeight = camera.Orthographic
            ? camera.OrthographicSize
            : Reach * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2f));
        var far = new Vector2(camera.Aspect, 1f) * halfHeight;
        Shaft(camera.Position, camera.Rotation, camera.Orthographic ? far : Vector2.Zero, far, color);
    }

    public static void WireMesh(Mesh mesh, Placement place, Color color)
    {
        int[] corners = mesh.Triangles;
        // Each corner is joined to the next of its triangle, and the third back to the first:
        // index 4 goes to 5, and 5 to 3.
        for (int i = 0; i < corners.Length; i++)
            DevOverlay.Line(
                place.Point(mesh.Positions[corners[i]]),
                place.Point(mesh.Positions[corners[i % 3 == 2 ? i - 2 : i + 1]]),
                color
            );
    }

    private static void Shaft(Vector3 origin, Quaternion rotation, Vector2 halfNear, Vector2 halfFar, Color color)
    {
        for (var (corner, side) = (Vector2.One, 0); side < 4; side++)
        {
            // A quarter turn leads from (1, 1) to (-1, 1), (-1, -1) and (1, -1), so four rounds
            // close the outline.
            var next = new Vector2(-corner.Y, corner.X);
            DevOverlay.Line(Point(corner * halfNear, 0f), Point(next * halfNear, 0f), color);
            DevOverlay.Line(Point(corner * halfFar, Reach), Point(next * halfFar, Reach), color);
            DevOverlay.Line(Point(corner * halfNear, 0f), Point(corner * halfFar, Reach), color);
            corner = next;
        }

        Vector3 Point(Vector2 across, float ahead) => origin + rotation.Rotate(new Vector3(across, ahead));
    }
}
