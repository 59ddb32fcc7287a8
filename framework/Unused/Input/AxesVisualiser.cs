using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Only works in an editor, which the game doesn't have.</summary>
public sealed class AxesVisualiser : Component
{
    protected override void OnStarted() =>
        throw new NotSupportedException($"{nameof(AxesVisualiser)} can only be used in play-mode within the editor!");
}
