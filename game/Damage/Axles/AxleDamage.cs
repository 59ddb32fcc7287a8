namespace FOZ;

/// <summary>The state of a truck's running gear, by wheel and by axle.</summary>
public class AxleDamage
{
    public bool[] WheelsOff = [],
        AxleOff = [];
    public float EngineHealth;
    public float[] wheelDamage = [],
        suspensionDamage = [];
    public bool[] wheelSteerDamage = [];
}
