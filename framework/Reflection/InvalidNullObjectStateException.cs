using System;

namespace JUXFramework;

/// <summary>A field or property that must be there was missing.</summary>
public class InvalidNullObjectStateException(string name, Exception? innerException = null)
    : InvalidObjectStateException(name, "Value cannot be null", innerException);
