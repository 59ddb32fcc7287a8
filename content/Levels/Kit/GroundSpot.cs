namespace FOZ.Content.Levels;

/// <summary>One point of the ground while it is being shaped. All shares run from 0 to 1.</summary>
public struct GroundSpot
{
    public float Height; // metres

    /// <summary>Wet mud; from about a half on, water stands in it.</summary>
    public float Mud;

    /// <summary>The cell whose lowest corner this is belongs to a patch of mud that takes ruts, and not to the ground's own meshes.</summary>
    public bool IsSoft;

    /// <summary>Loose dirt instead of packed track.</summary>
    public float Loose;

    public float Grass;

    /// <summary>Light kept away by something that stands there.</summary>
    public float Shade;
}
