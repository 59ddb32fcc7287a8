using System;

namespace JUXFramework;

/// <summary>A field or property that must have a value was null.</summary>
public class InvalidNullObjectStateException(string name, Exception? innerException = null)
    : InvalidObjectStateException(name, "Value cannot be null", innerException);
