namespace FOZ;

/// <summary>How a vehicle puts a kind of part together.</summary>
public enum PartGroup
{
    /// <summary>
    /// Parts on the mounts of the chassis, the block and each other. The chassis carries them and is built with them.
    /// </summary>
    Engine,

    /// <summary>Parts in the cab, and the bullbar, which is no panel.</summary>
    Interior,

    /// <summary>Body panels, which take dents and decals.</summary>
    Panel,

    /// <summary>Axles and what moves with them, once in front and once at the rear.</summary>
    RunningGear,
}
