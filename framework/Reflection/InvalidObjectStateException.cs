using System;

namespace JUXFramework;

/// <summary>A field or property was found in a state that it must never have.</summary>
public class InvalidObjectStateException(string name, string message = "", Exception? innerException = null)
    : InvalidOperationException(string.Format(MESSAGE_FORMAT, name) + message, innerException)
{
    public const string MESSAGE_FORMAT = "Field/Property '{0}' was found in invalid state. ";
}
