/*
 * Draws the outline of a camera's view as a near and a far rectangle joined at their corners.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Shows in the developer overlay what a camera would see from here.</summary>
public class DebugCamera : Component
{
    private const float Near = 1f,
        Far = 1000f,
        Aspect = 1.5f;

    [Stored]
    private float fieldOfView = 60f;

    public float FieldOfView => fieldOfView;

    protected override void OnDevDraw()
    {
        // Half the height and width of the view at distance 1. For 60 degrees, up is tan 30 =
        // 0.577 and right is 0.866.
        float up = MathF.Tan(fieldOfView / 2f * Numbers.DegreesToRadians),
            right = up * Aspect;
        // The corners go round the rectangle in order, so neighbours share an edge. Their depth of
        // 1 lets a multiplication by Near or Far place them.
        ReadOnlySpan<Vector3> corners =
        [
            new(-right, -up, 1f),
            new(-right, up, 1f),
            new(right, up, 1f),
            new(right, -up, 1f),
        ];
        for (int i = 0; i < corners.Length; i++)
        {
            // The remainder joins the last corner to the first.
            Vector3 corner = corners[i],
                next = corners[(i + 1) % corners.Length];
            Draw(corner * Near, corner * Far);
            Draw(corner * Near, next * Near);
            Draw(corner * Far, next * Far);
        }
    }

    private void Draw(Vector3 from, Vector3 to) =>
        DevOverlay.Line(Placement.Point(from), Placement.Point(to), Color.White);
}
