namespace JUXFramework;

/// <summary>For code that is given a step to report to, or none.</summary>
public static class IProgressEventExtensions
{
    public static void SetProgressSafe(this IProgressEvent? progressEvent, float progress)
    {
        if (progressEvent is not null) progressEvent.Progress = progress;
    }

    public static void AddProgressSafe(this IProgressEvent? progressEvent, float progress) =>
        progressEvent.SetProgressSafe((progressEvent?.Progress ?? 0f) + progress);
}
