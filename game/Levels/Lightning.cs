using EngineLayer;

namespace FOZ;

/// <summary>
/// Shows a bolt on the horizon now and then, for as long as one lasts: a flash, a moment of dark, and a weaker one.
/// </summary>
public sealed class Lightning : Component
{
    private const float First = 0.09f,
        Second = 0.17f,
        Over = 0.25f; // seconds

    /// <summary>Seconds from one to the next.</summary>
    public float Every = 10f;

    private MeshRenderer bolt = null!;
    private float time;

    protected override void OnStarted()
    {
        bolt = GetComponent<MeshRenderer>()!;
        bolt.Enabled = false;
    }

    protected override void OnFrame()
    {
        time = Numbers.Repeat(time + Clock.Delta, Every);
        bolt.Enabled = time is < First or > Second and < Over;
    }
}
