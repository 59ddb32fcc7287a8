using System;
using System.Numerics;

namespace EngineLayer;

// Lines over the picture, at places of the world.
public static partial class DevOverlay
{
    /// <summary>A line in the world, as the first camera of the screen sees it.</summary>
    public static void Line(Vector3 from, Vector3 to, Color color)
    {
        if (!Visible || DrawnObjects.Cameras.Find(isForScreen) is not { } camera)
            return;
        float fromDepth = DepthOf(from),
            toDepth = DepthOf(to);
        if (fromDepth < camera.Near && toDepth < camera.Near)
            return;
        // What lies behind the camera would be drawn upside down: the line begins where it comes into view.
        if (fromDepth < camera.Near)
            from = Vector3.Lerp(from, to, (camera.Near - fromDepth) / (toDepth - fromDepth));
        else if (toDepth < camera.Near)
            to = Vector3.Lerp(to, from, (camera.Near - toDepth) / (fromDepth - toDepth));
        Vector3 a = camera.WorldToScreen(from),
            b = camera.WorldToScreen(to);
        UseClip(new Rect(0f, 0f, Window.Width, Window.Height));
        var along = Vectors.Normalise(new Vector3(b.X - a.X, b.Y - a.Y, 0f));
        var side = new Vector3(-along.Y, along.X, 0f);
        var quad = mesh.AddQuad();
        quad.Clear();
        quad[0].Position = a - side;
        quad[1].Position = a + side;
        quad[2].Position = b + side;
        quad[3].Position = b - side;
        foreach (ref UiVertex corner in quad)
        {
            corner.Position.Z = 0f;
            corner.Color = color;
            corner.Kind = UiVertexKind.Shape;
            corner.Shape = new Vector4(1e6f, 1e6f, 0f, 0f);
        }

        float DepthOf(Vector3 point) => Vector3.Dot(point - camera.Placement.Position, camera.Placement.Forward);
    }

    /// <summary>The edges of a box in the world.</summary>
    public static void Box(Bounds box, Color color)
    {
        Vector3 low = box.Center - box.Size * 0.5f,
            high = box.Center + box.Size * 0.5f;
        for (int corner = 0; corner < 8; corner++)
        for (int axis = 0; axis < 3; axis++)
            if ((corner & 1 << axis) == 0)
                Line(Corner(corner), Corner(corner | 1 << axis), color);

        Vector3 Corner(int which) =>
            new(
                (which & 1) == 0 ? low.X : high.X,
                (which & 2) == 0 ? low.Y : high.Y,
                (which & 4) == 0 ? low.Z : high.Z
            );
    }

    /// <summary>A ball in the world, as three rings.</summary>
    public static void Sphere(Vector3 middle, float radius, Color color)
    {
        const int pieces = 16;
        for (int axis = 0; axis < 3; axis++)
        for (int piece = 0; piece < pieces; piece++)
            Line(OnRing(axis, piece), OnRing(axis, piece + 1), color);

        Vector3 OnRing(int axis, int piece)
        {
            Vector3 direction = default;
            (direction[axis], direction[(axis + 1) % 3]) = MathF.SinCos(piece * MathF.Tau / pieces);
            return middle + direction * radius;
        }
    }
}
