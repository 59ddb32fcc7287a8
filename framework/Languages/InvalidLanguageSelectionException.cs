using System;

namespace JUXFramework;

/// <summary>A language lacks one of its files. The only error after which another language is tried.</summary>
public sealed class InvalidLanguageSelectionException(
    string message = "Unable to select the specified language.",
    Exception? inner = null
) : InvalidOperationException(message, inner);
