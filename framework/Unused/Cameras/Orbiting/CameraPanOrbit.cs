using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A camera that swings from one side of its target to another. The angles are in degrees from the target's front.
/// </summary>
/// <param name="OnFinished">Called in every frame from the end of the swing on.</param>
public class CameraPanOrbit(
    string name,
    Placement target,
    float distance,
    float startAngle,
    float endAngle,
    float startHeight,
    float endHeight,
    float time,
    Action? OnFinished
) : Cameras.Behaviour(name)
{
    private float elapsed;

    public override void OnSelect() => elapsed = 0f;

    public override void Update(float timeDeltaTime)
    {
        elapsed += timeDeltaTime;
        Position = Vectors.Slerp(
            PointAt(startAngle, startHeight),
            PointAt(endAngle, endHeight),
            Numbers.Smooth(elapsed / time)
        );
        LookAt(target);
        if (elapsed >= time)
            OnFinished?.Invoke();
    }

    private Vector3 PointAt(float angle, float height)
    {
        var (sin, cos) = MathF.SinCos((angle + 90f) * Numbers.DegreesToRadians);
        return target.Point(new Vector3(cos * distance, height, sin * distance));
    }
}
