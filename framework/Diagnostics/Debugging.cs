using System.Runtime.CompilerServices;

namespace JUXFramework;

public static class Debugging
{
    /// <summary>The caller's place in the code, for the beginning of a message.</summary>
    public static string GetDebugInfo(
        [CallerMemberName] string sourceMemberName = "",
        [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0
    ) => $"Caller={sourceMemberName}, Source={IOPath.GetFileName(sourceFilePath)}, Line={sourceLineNumber}";
}
