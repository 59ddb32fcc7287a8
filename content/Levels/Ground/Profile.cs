namespace FOZ.Content.Levels;

/// <summary>
/// The side view of a ramp or bank: heights over a distance, joined by a soft line that never swings beyond its points.
/// Before the first and after the last point it stays level.
/// </summary>
public sealed class Profile
{
    private readonly (float At, float Height)[] points;
    private readonly float[] slopes;
    private float fall;

    public Profile(params (float At, float Height)[] points)
    {
        this.points = points;
        slopes = new float[points.Length];
        for (int i = 1; i + 1 < points.Length; i++)
        {
            float before = Rise(i - 1),
                after = Rise(i);
            // The harmonic mean keeps the line between its points; at a top or a foot it runs level.
            slopes[i] = before * after <= 0f ? 0f : 2f * before * after / (before + after);
        }

        float Rise(int i) => (points[i + 1].Height - points[i].Height) / (points[i + 1].At - points[i].At);
    }

    /// <summary>
    /// Turns the end of the profile into the lip of a jump: it rises right up to it, and breaks off there.
    /// </summary>
    /// <param name="fall">Metres down for each metre beyond the lip.</param>
    public Profile WithLip(float fall = 2.5f)
    {
        this.fall = fall;
        slopes[^1] =
            1.5f * (points[^1].Height - points[^2].Height) / (points[^1].At - points[^2].At) - 0.5f * slopes[^2];
        return this;
    }

    public float At(float distance)
    {
        if (distance <= points[0].At)
            return points[0].Height;
        if (distance >= points[^1].At)
            return points[^1].Height - (distance - points[^1].At) * fall;
        int i = 0;
        while (points[i + 1].At < distance)
            i++;
        float length = points[i + 1].At - points[i].At,
            t = (distance - points[i].At) / length,
            t2 = t * t,
            t3 = t2 * t;
        return points[i].Height * (2f * t3 - 3f * t2 + 1f)
            + points[i + 1].Height * (3f * t2 - 2f * t3)
            + (slopes[i] * (t3 - 2f * t2 + t) + slopes[i + 1] * (t3 - t2)) * length;
    }
}
