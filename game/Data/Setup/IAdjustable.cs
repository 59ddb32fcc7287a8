using System;
using JUXFramework;

namespace FOZ;

/// <summary>One thing that the player sets up on a truck, in steps.</summary>
public interface IAdjustable
{
    /// <summary>Takes the nearest step.</summary>
    void SetValue(float value);
    float GetValue();
    void IncrementValue();
    void DecrementValue();

    /// <summary>Back to how the part comes from the shop.</summary>
    void Reset();
    bool CanIncrement { get; }
    bool CanDecrement { get; }

    /// <summary>The value as the setup screen shows it.</summary>
    LanguageKey GetAdjustmentReadout();
    LanguageKey DescriptionKey { get; }

    /// <summary>The class of part to look at meanwhile.</summary>
    Type AffectedPartType { get; }
}
