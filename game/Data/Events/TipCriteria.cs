/*
 * Each situation is a bit of its own, so values combine with OR, and TipInfo stores the
 * combination as an integer in content.
 */
using System;

namespace FOZ;

/// <summary>Situations in which tips are shown.</summary>
[Flags]
public enum TipCriteria
{
    General = 1,
    MudBogging = 2,
    Freestyle = 4,
    WheelieKing = 8,
    Drag = 16,
    QuarterMile = 32,
    TractorPull = 64,
    TruckTug = 128,
    Career = 256,
    Challenge = 512,
    Garage = 1024,
    Jumping = 2048,
    Smash = 4096,
    IAPEnabled = 8192,
}
