using EngineLayer;

namespace FOZ;

/// <summary>Names the level that a scene's mud belongs to.</summary>
public class MudSetup : Component
{
    public Template? levelPrefab;

    public Template? LevelPrefab => levelPrefab;
}
