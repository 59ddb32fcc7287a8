using System.Collections;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A camera that makes its moves one after the other, with cuts between them, each time it is selected.
/// </summary>
/// <param name="pans">The moves, at least one.</param>
public class CameraPan(string name, CameraPanMotion[] pans) : Cameras.Behaviour(name)
{
    private (Vector3 Position, Quaternion Rotation) from,
        to;
    private float time,
        lens,
        elapsed;
    private Routine? sequence;

    /// <summary>Whether all the moves have been made once.</summary>
    public bool IsDone { get; private set; }

    public override void OnSelect()
    {
        Move(pans[0].start);
        sequence?.Stop();
        sequence = StartCoroutine(Sequence());
    }

    public override void Update(float timeDeltaTime)
    {
        if (sequence is null)
            return;
        FieldOfView = lens;
        elapsed += timeDeltaTime;
        float share = Numbers.Clamp01(elapsed / time);
        Move(Vector3.Lerp(from.Position, to.Position, share), Rotations.Nlerp(from.Rotation, to.Rotation, share));
    }

    private IEnumerator Sequence()
    {
        foreach (var pan in pans)
        {
            time = pan.time;
            lens = pan.FoV;
            elapsed = 0f;
            (from, to) = ((pan.start.Position, pan.start.Rotation), (pan.end.Position, pan.end.Rotation));
            yield return Wait.Seconds(time);
        }
        IsDone = true;
    }
}
