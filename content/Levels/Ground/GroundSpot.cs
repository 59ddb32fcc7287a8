namespace FOZ.Content.Levels;

/// <summary>One point of the ground while it is being shaped. All shares run from 0 to 1.</summary>
public struct GroundSpot
{
    public float Height; // metres

    /// <summary>Wet mud; from about a half on, water stands in it.</summary>
    public float Mud;

    /// <summary>Loose dirt instead of packed track.</summary>
    public float Loose;

    public float Grass;

    /// <summary>The share of what only this venue has on its ground: sawdust, green copper, oil.</summary>
    public float Stain;

    /// <summary>Darkened by tyres.</summary>
    public float Worn;

    /// <summary>
    /// Crumbs and clods that wheels threw aside, or that fell from a heap. They are seen, but too soft to be felt.
    /// </summary>
    public float Thrown;

    /// <summary>Light kept away by something that stands there.</summary>
    public float Shade;

    /// <summary>
    /// The number of the separate mesh, such as a pit of soft mud, that the cell with this lowest corner belongs to; 0
    /// for none.
    /// </summary>
    public byte Patch;

    /// <summary>Whether planks, paint or steel lie on it, so that nothing may stick out of the ground.</summary>
    public bool IsCovered;

    /// <summary>Whether trucks or cameras need the place, so that nothing is put up there.</summary>
    public bool IsTaken;
}
