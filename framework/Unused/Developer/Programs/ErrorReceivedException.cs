using System;

namespace JUXFramework;

/// <summary>
/// The error for callers of <see cref="ProcessAsync"/> that treat a line of error output as a failure.
/// </summary>
public class ErrorReceivedException(string message) : Exception(message);
