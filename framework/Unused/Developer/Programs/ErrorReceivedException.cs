using System;

namespace JUXFramework;

/// <summary>For callers of <see cref="ProcessAsync"/> to whom a line of error output is a failure.</summary>
public class ErrorReceivedException(string message) : Exception(message);
