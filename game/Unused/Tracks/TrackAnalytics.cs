/*
 * Measures from its construction until the truck's body is gone: Update adds speed and heading to
 * running sums each frame, and a pose to the recordings at intervals. When the owner reports a
 * node through OnCheckPoint or OnSplit, AddResult turns the sums since the last report into one
 * NodeResult and clears them, so reports must come as the truck passes. The sums for the whole
 * drive are kept apart and not cleared. GetRecordingData packs the poses as bytes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Notes how one drive along a line went at each checkpoint, and where the truck was from time to time.
/// </summary>
public class TrackAnalytics : ZorvBehaviour
{
    public const float RECORD_TIMESTEP = 0.8f;

    /// <summary>
    /// At a little over 0.8 seconds each, 180 poses cover about 144 seconds; later ones stay in the
    /// list but are not packed.
    /// </summary>
    private const int MostRecordingsPacked = 180;
    /// <summary>
    /// A measured avgDotToNode can be -1 too, for a truck that faced backwards all the way, so only
    /// skippedPrevious tells the two apart.
    /// </summary>
    private const float Unknown = -1f;

    private readonly PhysicsBody body;
    private readonly Timer timer;
    private readonly RacingLine racingLine;
    private readonly NodeResult?[] nodeResults;
    private readonly List<Recording> recordings = new(MostRecordingsPacked);
    private float cumulativeVelocity,
        currentCheckpointTime,
        cumulativeCheckpointVelocity,
        cumulativeCheckpointDot,
        lastRecordTime;
    private int totalFrameCount,
        checkpointFrameCount,
        nextNodeID;

    public string GameMode { get; } = GameModeMachine.Mode?.GetType().Name ?? "";
    public string SceneName { get; } = SceneList.Active.Name;
    public bool HumanDriver { get; }
    public bool FinishedDrag { get; private set; }
    public float EventTime { get; private set; }
    /// <summary>
    /// Each frame weighs the same whatever its length; before the first Update the answer is 0
    /// instead of a division by zero.
    /// </summary>
    public float AverageVelocity => totalFrameCount == 0 ? 0f : cumulativeVelocity / totalFrameCount;

    /// <summary>The results by the node of the line, or null where the truck has not been reported.</summary>
    public IReadOnlyList<NodeResult?> NodeResults => nodeResults;

    public TrackAnalytics(
        VehicleTruck truck,
        RacingLine racingLine,
        Timer timer,
        Checkpoint[] checkpoints,
        bool humanDriver
    )
        : base("TrackAnalytics")
    {
        body = truck.rigidbody;
        this.racingLine = racingLine;
        this.timer = timer;
        HumanDriver = humanDriver;
        nodeResults = new NodeResult[Math.Max(checkpoints.Length, racingLine.Nodes.Length)];
        AddEventUpdate();
        AddEventOnDestroy();
    }

    public void OnCheckPoint(int nodeID) => AddResult(nodeID, isSplit: false);

    public void OnSplit(int nodeID) => AddResult(nodeID, isSplit: true);

    /// <summary>
    /// Stores no NodeResult, so the finishing node stays null unless OnCheckPoint or OnSplit
    /// reports it too.
    /// </summary>
    public void OnFinish(int nodeID) => FinishTracking();

    public void FinishTracking() => FinishedDrag = true;

    public override void OnDestroy() => FinishTracking();

    /// <summary>The first few minutes of the drive.</summary>
    public byte[] GetRecordingData()
    {
        var writer = new BytesWriter();
        writer.WriteArrayStruct(recordings.Take(MostRecordingsPacked).ToArray());
        return writer.CopyBuffer();
    }

    public override void Update()
    {
        if (body == null)
            return;
        float speed = body.Velocity.Length();
        EventTime = timer.ElapsedTime;
        cumulativeVelocity += speed;
        totalFrameCount++;
        currentCheckpointTime += Clock.Delta;
        cumulativeCheckpointVelocity += speed;
        // Adds 1 while the truck faces along the line at the next node and -1 while it faces back;
        // slope is left out on both sides.
        cumulativeCheckpointDot += Vector3.Dot(body.Placement.Forward.FlattenAndNormalize(), DirectionAt(nextNodeID));
        checkpointFrameCount++;
        if (Clock.Time - lastRecordTime <= RECORD_TIMESTEP)
            return;
        lastRecordTime = Clock.Time;
        recordings.Add(new Recording(body.Placement.Position, body.Placement.Rotation, Clock.Time));
    }

    private Vector3 DirectionAt(int node) =>
        racingLine.GetTrackDirection(racingLine.Path.GetInterpolatedPointIndex(node)).FlattenAndNormalize();

    private void AddResult(int node, bool isSplit)
    {
        // Reports of 0 and then 2 leave node 1 null, so node 2 is marked as skipped: its sums
        // reach back to node 0. Node 0 has none before it and is always measured.
        bool skipped = node >= 1 && nodeResults[node - 1] is null;
        // Two reports with no Update between them would divide 0 by 0; with 1 the averages are 0.
        float frames = Math.Max(checkpointFrameCount, 1);
        Vector3 forward = body.Placement.Forward.FlattenAndNormalize(),
            way = DirectionAt(node);
        nodeResults[node] = new NodeResult(
            node,
            timer.ElapsedTime,
            prevSplitTime: skipped ? Unknown : currentCheckpointTime,
            dotAtNode: Vector3.Dot(forward, way),
            avgDotToNode: skipped ? Unknown : cumulativeCheckpointDot / frames,
            signedAngle: Vectors.AngleSigned(forward, way, Vector3.UnitY),
            velAtNode: body.Velocity.Length(),
            avgVelToNode: skipped ? Unknown : cumulativeCheckpointVelocity / frames,
            skipped,
            racingLine.Path.GetPathDisplacement(body.Placement.Position),
            isSplit
        );
        currentCheckpointTime = cumulativeCheckpointVelocity = cumulativeCheckpointDot = checkpointFrameCount = 0;
        // Held at the last node, so that Update still has a direction to compare with after it.
        nextNodeID = Math.Min(node + 1, racingLine.Nodes.Length - 1);
    }

    /// <summary>Times and averages since the node before are -1 when that one was skipped.</summary>
    public sealed record NodeResult(
        int nodeID,
        float totalTimeToNode,
        float prevSplitTime,
        float dotAtNode,
        float avgDotToNode,
        float signedAngle,
        float velAtNode,
        float avgVelToNode,
        bool skippedPrevious,
        float displacement,
        bool isSplit
    );

    public struct Recording(Vector3 position, Quaternion rotation, float time) : IBytesSerializable
    {
        public Vector3 position = position;
        public Quaternion rotation = rotation;
        public float time = time;

        public readonly void Serialize(BytesWriter writer)
        {
            writer.WriteVector3(position);
            writer.WriteQuaternion(rotation);
            writer.WriteSingle(time);
        }

        /// <summary>
        /// Reads in the order Serialize writes; the two must change together, since nothing in the
        /// data names the fields.
        /// </summary>
        public void Deserialize(BytesReader reader)
        {
            position = reader.ReadVector3();
            rotation = reader.ReadQuaternion();
            time = reader.ReadSingle();
        }
    }
}
