using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Records the errors of tasks that nobody awaits.</summary>
public static class AsyncErrorHandling
{
    /// <summary>An error of the task is added to the trail of bug reports.</summary>
    public static void WrapErrors(Task task) =>
        task.ContinueWith(
            static failed => Bug.Breadcrumb(failed.Exception!),
            TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously
        );
}
