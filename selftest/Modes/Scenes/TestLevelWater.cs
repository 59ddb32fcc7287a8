/*
 * Adds two optional particle emitters to the three marked places.
 */
using EngineLayer;

namespace FOZ.Tests;

public sealed class TestLevelWater : TestLevel
{
    public ParticleEmitter? splash,
        spray;
}
