using System;
using System.Collections.Generic;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>What one hit has broken off one panel.</summary>
public class PanelBreak : ICloneable
{
    /// <summary>Stands for a hit that broke nothing.</summary>
    internal static readonly PanelBreak None = new();

    public PanelBreak() { }

    public PanelBreak(int panel, params IEnumerable<int> nodes) => (Panel, Nodes) = (panel, [.. nodes]);

    /// <summary>An index into the hits of the record.</summary>
    [Saved]
    public int Hit { get; set; }

    /// <summary>The panel's number within its part.</summary>
    [Saved]
    public int Panel { get; set; }

    /// <summary>
    /// The broken nodes of the panel's skeleton. There are none when the panel has dropped off whole.
    /// </summary>
    [Saved]
    public List<int> Nodes { get; set; } = [];

    public object Clone() => new PanelBreak(Panel, Nodes) { Hit = Hit };
}
