namespace FOZ;

/// <summary>How a vehicle puts a kind of part together.</summary>
public enum PartGroup
{
    /// <summary>On the mounts of the chassis, the block and each other. The chassis carries them and is built with them.</summary>
    Engine,

    /// <summary>In the cab. The bullbar, which is no panel, counts as one of them.</summary>
    Interior,

    /// <summary>Round the truck, with dents and decals.</summary>
    Panel,

    /// <summary>Axles and what moves with them, once in front and once at the rear.</summary>
    RunningGear,
}
