using System.Numerics;

namespace EngineLayer;

/// <summary>The sun, or a lamp. It shines along its object's forward axis.</summary>
public sealed class SceneLight : Component
{
    /// <summary>The brightest sun that shines now; null where there is none.</summary>
    public static SceneLight? Sun => ViewLight.FindSun(LayerTable.AllLayers);

    internal override bool IsForDisplay => true;

    [field: Stored]
    public LightKind Kind { get; set; } = LightKind.Point;

    [field: Stored]
    public Color Color { get; set; } = Color.White;

    /// <summary>For a sun, the light on a surface that faces it; for a lamp, the light one metre away.</summary>
    [field: Stored]
    public float Intensity { get; set; } = 1f;

    /// <summary>The distance at which a lamp's light has faded away, in metres.</summary>
    [field: Stored]
    public float Range { get; set; } = 10f;

    /// <summary>The full width of a spot light's cone, in degrees.</summary>
    [field: Stored]
    public float SpotAngle { get; set; } = 50f;

    [field: Stored]
    public int LayerMask { get; set; } = LayerTable.AllLayers;

    [field: Stored]
    public bool CastsShadows { get; set; }

    /// <summary>
    /// Whether the lamp takes precedence over stronger ones when an object has more lamps than it can take.
    /// </summary>
    [field: Stored]
    public bool IsForced { get; set; }

    /// <summary>
    /// Whether this is one of a place's big lamps, which only cast shadows of trucks and are left out at the lowest
    /// quality.
    /// </summary>
    [field: Stored]
    public bool IsFloodlight { get; set; }

    /// <summary>Colour and strength in linear light.</summary>
    internal Vector3 Light
    {
        get
        {
            Vector4 linear = Color.Linear;
            return new Vector3(linear.X, linear.Y, linear.Z) * Intensity;
        }
    }

    private protected override void WhenActivated() => DrawnObjects.Lights.Add(this);

    private protected override void WhenDeactivated() => DrawnObjects.Lights.Remove(this);
}
