/*
 * Copies lightmap index and placement from the first level's renderers to those of the other
 * levels, both on creation and after a bake. Without a LevelGroup or any levels it does nothing.
 */
using System;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lets the coarser levels of an object share the baked light of the finest.</summary>
public class LODGroupLightmapCopy : LightmapCallback
{
    public void SetLightmaps()
    {
        if (GetComponent<LevelGroup>() is not { Levels: [var finest, ..] } group)
            return;
        // Renderers are paired by position, so their order must match. With three in the finest
        // level and five here, the last two keep their own values.
        foreach (var level in group.Levels.Skip(1))
            for (int i = 0; i < Math.Min(level.Length, finest.Length); i++)
                (level[i].LightmapIndex, level[i].LightmapScaleOffset) = (
                    finest[i].LightmapIndex,
                    finest[i].LightmapScaleOffset
                );
    }

    public override void OnLightmappingCompleted() => SetLightmaps();

    protected override void OnCreated() => SetLightmaps();
}
