using System.Numerics;

namespace EngineLayer;

/// <summary>The course of one value through a clip.</summary>
/// <param name="path">
/// The names from the animator's object down to the moved one, joined by "/"; empty for the animator's own object.
/// </param>
/// <param name="curves">
/// A curve for each number of the value, in its order. Numbers without one keep their own value.
/// </param>
public sealed class MotionTrack(string path, MotionMember member, params KeyCurve?[] curves)
{
    public string Path => path;
    public MotionMember Member => member;

    /// <param name="own">The value without the animator.</param>
    internal Vector4 Sample(float time, Vector4 own)
    {
        if (member == MotionMember.LocalRotation)
        {
            return Rotations.Euler(Sample(0, time, 0f), Sample(1, time, 0f), Sample(2, time, 0f)).AsVector4();
        }
        return new Vector4(
            Sample(0, time, own.X),
            Sample(1, time, own.Y),
            Sample(2, time, own.Z),
            Sample(3, time, own.W)
        );
    }

    private float Sample(int number, float time, float own) =>
        number < curves.Length && curves[number] is { } curve ? curve.Evaluate(time) : own;
}
