using System;

namespace JUXFramework;

public static class ExceptionExtensions
{
    /// <summary>
    /// Errors after which nothing can be relied on. A handler that catches everything must let these pass.
    /// </summary>
    public static bool IsUnsafeException(this Exception? error) =>
        error is AccessViolationException or BadImageFormatException or StackOverflowException or OutOfMemoryException;
}
