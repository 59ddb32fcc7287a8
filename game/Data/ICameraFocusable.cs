using System;

namespace FOZ;

/// <summary>What the garage camera can frame.</summary>
public interface ICameraFocusable
{
    /// <summary>The class of part to look at.</summary>
    Type? GetFocusType();

    /// <summary>Tells parts of one class apart; may be empty.</summary>
    string GetFocusVariant();
}
