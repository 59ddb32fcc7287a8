using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows as many groups of trees as the player's settings ask.</summary>
public class TreeManager : Entity
{
    /// <summary>The groups of trees. Each step of the density shows one more.</summary>
    public SceneObject[] trees = [];

    /// <summary>What stands in the distance at each step; only one of them shows.</summary>
    public SceneObject[] billboards = [];

    public void SetDensity(TreeDensity density)
    {
        if (trees is not { Length: > 0 })
            throw new InvalidOperationException($"TreeManager for {SceneList.Active.Name} is empty");
        for (int i = 0; i < trees.Length; i++)
            trees[i].SetActive(i < (int)density);
        int shown = Numbers.Clamp((int)density - 1, 0, billboards.Length - 1);
        for (int i = 0; i < billboards.Length; i++)
            billboards[i].SetActive(i == shown);
    }

    protected override void OnStarted()
    {
        if (EngineQuality.Saved is { } quality)
            SetDensity(quality.TreeDensity);
    }
}
