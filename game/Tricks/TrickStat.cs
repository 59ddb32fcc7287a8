namespace FOZ;

/// <summary>What one kind of trick has earned in a run, and its share of the total.</summary>
public class TrickStat(int score, float percentage)
{
    public float percentage = float.IsNaN(percentage) ? 0f : percentage;
    public int score = score;
}
