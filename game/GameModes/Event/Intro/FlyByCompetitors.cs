/*
 * A fly-by that also keeps the trucks for its subclasses, and cannot be built unless there is one
 * start for each truck.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>A fly-by while trucks wait at their starts, where the module has put them.</summary>
public class FlyByCompetitors : FlyBy
{
    protected readonly List<VehicleTruck> trucks;

    /// <summary>
    /// The check stands in the argument for the base constructor, so that three trucks with two
    /// starts throw before a bar or camera exists. The list is a copy: later changes to the array
    /// do not reach it.
    /// </summary>
    public FlyByCompetitors(
        Level level,
        VehicleTruck[] competitors,
        Placement[] spawns,
        QualitySettings quality,
        CameraLevelPanInfo cameraPanInfo,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(
            competitors.Length == spawns.Length
                ? cameraPanInfo
                : throw new ArgumentException("Number of competitors must match number of spawns"),
            settings,
            owner
        ) => trucks = [.. competitors];

    /// <summary>
    /// Wraps truck and start in arrays of one, so the lengths agree.
    /// </summary>
    public FlyByCompetitors(
        Level level,
        VehicleTruck truck,
        Placement spawn,
        QualitySettings quality,
        CameraLevelPanInfo cameraPanInfo,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : this(level, [truck], [spawn], quality, cameraPanInfo, settings, owner) { }
}
