using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// The light on the fine relief of the ground, as its picture shows it: bright towards the sun, dark behind crests and
/// in furrows. It is asked pixel by pixel, from the first row to the last, and remembers one row.
/// </summary>
/// <param name="sunHeading">The heading in which the light travels, in degrees.</param>
/// <param name="metres">The distance from one pixel to the next.</param>
internal sealed class ReliefLight(float sunHeading, float softness, int width, float metres)
{
    private const float Coarsest = 1f; // metres between pixels from which on a picture can't show the relief
    private const float Slope = 1.3f,
        Depth = 2.6f;

    private readonly Vector2 sun = GroundPath.Direction(sunHeading);
    private readonly float[] row = new float[width];
    private int next;

    /// <returns>The factor for the ground's colour.</returns>
    public float Next(Vector2 place, in GroundSpot spot)
    {
        if (metres > Coarsest)
            return 1f;
        int column = next++ % width;
        float here = FineRelief.At(place, spot, softness),
            left = column > 0 ? row[column - 1] : here,
            below = next > width ? row[column] : here;
        row[column] = here;
        // Ground that rises in the direction of the light faces it.
        float facing = Vector2.Dot(new Vector2(here - left, here - below) / metres, sun);
        return Numbers.Clamp(1f + facing * Slope + here * Depth, 0.5f, 1.5f);
    }
}
