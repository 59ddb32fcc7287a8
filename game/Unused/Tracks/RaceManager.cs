/*
 * Builds a trigger gate for each checkpoint and start node of a racing line, and turns reported
 * passes into splits, laps and finishing places. After BeginRace the owner calls
 * RegisterCheckPoint and RegisterStartCross; the car's RaceData judges whether the pass counts,
 * and an event is raised only if it does. Placings sorts those same records, and for cars level on
 * laps and checkpoints it relies on the last UpdateClosestPoints.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Keeps the laps, times and placings of several cars on one line. Its owner must report which car has passed what.
/// </summary>
public sealed class RaceManager
{
    public bool RaceStarted;

    /// <summary>-1 when no player takes part.</summary>
    public int PlayerIndex;

    public SceneObject[] Cars;

    private readonly List<Checkpoint> checkPoints = [];
    private readonly RacingLine mainRacingLine;
    private int laps,
        finishedCars;
    private float raceStartTime;

    public delegate void CheckPointEnter(float time, int carIndex, int CheckPointIndex);
    public delegate void LapFinished(float time, int carIndex, int lapsCompleted);
    public delegate void AllLapsFinished(RaceData raceData, int carIndex);

    public event CheckPointEnter? OnCheckPointEnter;
    public event LapFinished? OnLapFinish;
    public event AllLapsFinished? OnAllLapsFinished;

    public RaceData[] RaceData { get; private set; }
    /// <summary>
    /// Null when the only start node is a checkpoint as well, since its gate then joins checkPoints
    /// instead.
    /// </summary>
    public Checkpoint? StartLine { get; }
    public float RaceElapsedTime => RaceStarted ? Clock.Time - raceStartTime : 0f;
    /// <summary>
    /// PlayerIndex begins at 0, the first car; an index outside the array, such as -1, gives null
    /// rather than an exception.
    /// </summary>
    public RaceData? GetPlayerRaceData => RaceData.ElementAtOrDefault(PlayerIndex);

    /// <summary>The cars from first place to last.</summary>
    public int[] Placings =>
        [.. Enumerable.Range(0, RaceData.Length).OrderBy(car => RaceData[car], RaceDataCompare.Instance)];

    public int Laps
    {
        get => laps;
        set
        {
            if (RaceStarted)
                throw new InvalidOperationException("Attempting to Modify Race Data after race has began");
            laps = value;
            foreach (var car in RaceData)
                car.TotalLaps = value;
        }
    }

    public RaceManager(RacingLine trackData, SceneObject[] cars, int laps)
    {
        mainRacingLine = trackData;
        Cars = cars;
        this.laps = laps;
        foreach (var node in trackData.Nodes)
            if (node.isCheckpoint)
                checkPoints.Add(MakeGate(node, node.isStartLine ? "Startline" : $"Checkpoint: {checkPoints.Count}"));
            else if (node.isStartLine)
                StartLine = MakeGate(node, "Startline");
        RaceData = Array.ConvertAll(cars, _ => new RaceData(laps, checkPoints.Count));
    }

    /// <summary>
    /// The newcomer gets times and a place but no entry in Cars, so UpdateClosestPoints leaves its
    /// CurrentPoint alone.
    /// </summary>
    public void AddCar() => RaceData = [.. RaceData, new RaceData(laps, checkPoints.Count)];

    public void BeginRace()
    {
        RaceStarted = true;
        raceStartTime = Clock.Time;
        foreach (var car in RaceData)
        {
            car.CheckPointsThisLap = new bool[checkPoints.Count];
            // Without this the first split, and the lap time summed from it, would include the
            // wait before the start.
            car.LapStartTime = car.CheckPointStartTime = Clock.SceneTime;
        }
    }

    public void RegisterCheckPoint(int carNum, int checkPoint)
    {
        if (RaceData[carNum].DoCheckpoint(checkPoint, out float time))
            OnCheckPointEnter?.Invoke(time, carNum, checkPoint);
    }

    public void RegisterStartCross(int carNum)
    {
        RaceData car = RaceData[carNum];
        // False while a checkpoint of this lap is missing, as when the cars first roll over the
        // line, and for a car that has finished.
        if (!car.CrossLine(carNum, out float lapTime, out bool finished))
            return;
        // With 3 laps, the first two crossings that count raise OnLapFinish with 1 and 2, and the
        // third raises only OnAllLapsFinished.
        if (finished)
        {
            car.FinishingPos = ++finishedCars;
            OnAllLapsFinished?.Invoke(car, carNum);
        }
        else
            OnLapFinish?.Invoke(lapTime, carNum, car.LapsCompleted);
    }

    /// <summary>The car's place from 0, or -1 for one that takes no part.</summary>
    public int GetPlacement(int carNum)
    {
        int place = Array.IndexOf(Placings, carNum);
        if (place < 0)
            EngineLog.Error("AI: Could not find car ranking");
        return place;
    }

    public void UpdateClosestPoints()
    {
        InterpolatedPoint[] mainPoints = mainRacingLine.InterpolatedPoints;
        for (int car = 0; car < Cars.Length; car++)
        {
            int closest = -1;
            float least = float.MaxValue;
            for (int i = 0; i < mainPoints.Length; i++)
            {
                float squared = Vector3.DistanceSquared(Cars[car].Placement.Position, mainPoints[i]);
                // An equal distance goes to the later sample, so where a line ends on its first
                // point the last index wins; a line without samples gives -1.
                if (squared <= least)
                    (closest, least) = (i, squared);
            }
            RaceData[car].CurrentPoint = closest;
        }
    }

    private Checkpoint MakeGate(TrackNode node, string name)
    {
        var gate = new SceneObject(name) { Layer = LayerTable.IgnoreRaycast };
        gate.Placement.SetPose(node.position, Rotations.Look(node.outTangent - node.inTangent));
        gate.Placement.SetParent(mainRacingLine.Placement);
        var box = gate.AddComponent<BoxCollider>();
        box.IsTrigger = true;
        // With 4 to the left and 8 to the right the box is 14 wide around 2, from -5 to 9; in
        // height it spans -2.5 to 22.5.
        box.Size = new Vector3(node.leftDist + 1.25f * node.rightDist, 25f, 1f);
        box.Center = new Vector3((node.rightDist - node.leftDist) * 0.5f, 10f, 0.5f);
        return gate.AddComponent<Checkpoint>();
    }
}
