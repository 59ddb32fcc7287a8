namespace FOZ;

/// <summary>Where the engine sits.</summary>
public enum ChassisType
{
    Front = 0,
    Rear = 1,
}
