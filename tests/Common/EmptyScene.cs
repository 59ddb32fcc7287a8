using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>A scene with nothing in it but what a test wants.</summary>
internal sealed class EmptyScene(Action? build = null) : ISceneBuilder
{
    public IEnumerable<float> Build(Scene scene)
    {
        build?.Invoke();
        yield break;
    }
}
