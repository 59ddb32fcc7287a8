using System;
using JUXFramework;

namespace FOZ;

/// <summary>One thing that the player sets up on a truck, in steps.</summary>
public interface IAdjustable
{
    /// <summary>Sets the value to the nearest step.</summary>
    void SetValue(float value);
    float GetValue();
    void IncrementValue();
    void DecrementValue();

    /// <summary>Sets the value back to how the part comes from the shop.</summary>
    void Reset();
    bool CanIncrement { get; }
    bool CanDecrement { get; }

    /// <summary>The value as the setup screen shows it.</summary>
    LanguageKey GetAdjustmentReadout();
    LanguageKey DescriptionKey { get; }

    /// <summary>The class of part that the camera shows during the adjustment.</summary>
    Type AffectedPartType { get; }
}
