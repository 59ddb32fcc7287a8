using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Belongs to an editor, which the game has not.</summary>
public sealed class AxesVisualiser : Component
{
    protected override void OnStarted() =>
        throw new NotSupportedException($"{nameof(AxesVisualiser)} can only be used in play-mode within the editor!");
}
