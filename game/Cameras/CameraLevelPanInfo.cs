using System;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>The flight over a level before its event.</summary>
public class CameraLevelPanInfo : Entity
{
    public CameraLevelPanSequence[] sequences = [];

    /// <summary>Seconds of the whole flight.</summary>
    public float Time => sequences.Sum(sequence => sequence.Time);

    public CameraPanMotion[] ToMotions() =>
        Array.ConvertAll(sequences, shot => new CameraPanMotion(shot.Start, shot.End, shot.Time, shot.FoV));
}
