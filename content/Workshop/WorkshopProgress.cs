namespace FOZ.Content;

/// <param name="Done">Tasks that are finished.</param>
/// <param name="Last">The name of the task that was finished last.</param>
public sealed record WorkshopProgress(int Done, int Total, string Last)
{
    public float Share => Total == 0 ? 1f : (float)Done / Total;
}
