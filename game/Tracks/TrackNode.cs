using System.Numerics;
using EngineLayer;
using JUXFramework.Paths;

namespace FOZ;

/// <summary>A control point of a racing line, with the track's width there and what happens at it.</summary>
public class TrackNode : Point
{
    public float rightDist,
        leftDist; // metres from the line to the edges of the track

    /// <summary>How the checkpoint's gate is turned about the vertical, in half turns.</summary>
    public float checkpointRotation;

    public float lookAheadDistance = 5f;
    public bool isCheckpoint,
        isSplit,
        isStartLine,
        isFinishLine;

    /// <summary>Half the checkpoint's depth along the line; without any it is a single ray across the track.</summary>
    public float checkpointWidth;

    /// <summary>A share of the line's top speed.</summary>
    public float normalizedTargetSpeed = 1f;

    public bool isJumpStart,
        isJumpEnd;

    public Vector3 CentralPosition
    {
        get
        {
            Vector3 way = Rotations
                .About(Vector3.UnitY, checkpointRotation * 180f)
                .Rotate(Vectors.Normalise(outTangent - inTangent));
            return position + Vector3.Cross(way, Vector3.UnitY) * (leftDist - rightDist);
        }
    }

    /// <summary>For reading a level.</summary>
    public TrackNode()
        : base(Vector3.Zero) { }

    public TrackNode(Vector3 position, float left, float right)
        : base(position) => (leftDist, rightDist) = (left, right);

    /// <summary>Takes the place and the width of another node, and nothing of what happens there.</summary>
    public TrackNode(TrackNode other)
        : base(other.position, other.inTangent, other.outTangent) =>
        (leftDist, rightDist) = (other.leftDist, other.rightDist);

    /// <summary>Sets the tangents for a soft curve between the neighbours.</summary>
    public void CalculateTangents(Vector3 beforePos, Vector3 afterPos)
    {
        CalculateInTanget(beforePos, afterPos);
        CalculateOutTanget(beforePos, afterPos);
    }

    public void CalculateInTanget(Vector3 beforePos, Vector3 afterPos) => inTangent = (beforePos - afterPos) / 2f;

    public void CalculateOutTanget(Vector3 beforePos, Vector3 afterPos) => outTangent = (afterPos - beforePos) / 2f;

    /// <summary>Sets the tangents for straight ways to the neighbours, with a corner here.</summary>
    public void MakeLinearTangents(Vector3 beforePos, Vector3 afterPos) =>
        (inTangent, outTangent) = ((beforePos - position) / 4f, (afterPos - position) / 4f);
}
