using System.Globalization;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>For developers: writes the times of a run into the log, loud enough to be found.</summary>
public class AITester : Component, Checkpoint.ITrackEvent
{
    public Vector3 spawnPos;
    public Quaternion spawnRot = Quaternion.Identity;
    public RacingLine? line;
    public CheckpointManager? checkpoints;
    public bool run = true;
    public float startTime;

    private string Elapsed => (Clock.Time - startTime).ToString("G7", CultureInfo.InvariantCulture);

    public void OnSplit(Collider col, int nodeID) => EngineLog.Error("Split: " + Elapsed);

    public void OnCheckPoint(Collider col, int nodeID) { }

    public bool OnFinish(Collider col, int nodeID)
    {
        EngineLog.Error("Took: " + Elapsed);
        return true;
    }
}
