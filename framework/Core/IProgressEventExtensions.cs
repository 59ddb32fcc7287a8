/*
 * Lets work report progress without a null check of its own; a null step ignores it.
 */
namespace JUXFramework;

/// <summary>Reports progress to a step that may be null.</summary>
public static class IProgressEventExtensions
{
    public static void SetProgressSafe(this IProgressEvent? progressEvent, float progress)
    {
        if (progressEvent is not null)
            progressEvent.Progress = progress;
    }

    /// <summary>
    /// Reads the value and sets the sum, so 0.25 plus 0.5 gives 0.75.
    /// </summary>
    public static void AddProgressSafe(this IProgressEvent? progressEvent, float progress) =>
        progressEvent.SetProgressSafe((progressEvent?.Progress ?? 0f) + progress);
}
