/*
 * Lets callers catch mismatched arguments apart from other errors; the constructors only pass
 * message and cause to Exception.
 */
using System;

namespace JUXFramework;

/// <summary>Arguments that don't go together.</summary>
public class ArgumentMismatchException : Exception
{
    public ArgumentMismatchException() { }

    public ArgumentMismatchException(string message)
        : base(message) { }

    public ArgumentMismatchException(string message, Exception innerException)
        : base(message, innerException) { }
}
