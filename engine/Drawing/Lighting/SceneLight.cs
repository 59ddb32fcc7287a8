using System.Numerics;

namespace EngineLayer;

/// <summary>The sun, or a lamp. It shines along its object's forward axis.</summary>
public sealed class SceneLight : Component
{
    [Stored]
    private LightKind kind = LightKind.Point;

    [Stored]
    private Color color = Color.White;

    [Stored]
    private float intensity = 1f,
        range = 10f,
        spotAngle = 50f;

    [Stored]
    private int layerMask = LayerTable.AllLayers;

    [Stored]
    private bool castsShadows,
        isForced,
        isFloodlight;

    internal override bool IsForDisplay => true;

    public LightKind Kind
    {
        get => kind;
        set => kind = value;
    }
    public Color Color
    {
        get => color;
        set => color = value;
    }

    /// <summary>For a sun, the light on a surface that faces it; for a lamp, the light one metre away.</summary>
    public float Intensity
    {
        get => intensity;
        set => intensity = value;
    }

    /// <summary>The distance at which a lamp's light has faded away, in metres.</summary>
    public float Range
    {
        get => range;
        set => range = value;
    }

    /// <summary>The full width of a spot light's cone, in degrees.</summary>
    public float SpotAngle
    {
        get => spotAngle;
        set => spotAngle = value;
    }

    public int LayerMask
    {
        get => layerMask;
        set => layerMask = value;
    }
    public bool CastsShadows
    {
        get => castsShadows;
        set => castsShadows = value;
    }

    /// <summary>
    /// Whether the lamp takes precedence over stronger ones when an object has more lamps than it can take.
    /// </summary>
    public bool IsForced
    {
        get => isForced;
        set => isForced = value;
    }

    /// <summary>
    /// Whether this is one of a place's big lamps, which only cast shadows of trucks and are left out at the lowest
    /// quality.
    /// </summary>
    public bool IsFloodlight
    {
        get => isFloodlight;
        set => isFloodlight = value;
    }

    /// <summary>Colour and strength in linear light.</summary>
    internal Vector3 Light
    {
        get
        {
            Vector4 linear = color.Linear;
            return new Vector3(linear.X, linear.Y, linear.Z) * intensity;
        }
    }

    private protected override void WhenActivated() => DrawnObjects.Lights.Add(this);

    private protected override void WhenDeactivated() => DrawnObjects.Lights.Remove(this);
}
