using System.Collections.Generic;
using EngineLayer;
using FOZ.Tests;

namespace FOZ.App;

/// <summary>The ground that trucks are measured on, as a place to go to.</summary>
internal sealed class ProvingGroundScene : ISceneBuilder
{
    public const string Name = "Proving Ground";

    public IEnumerable<float> Build(Scene scene)
    {
        GameModeProvingGround.MakePlace();
        var start = new SceneObject("Start").AddComponent<FreestyleLevelSpawn>();
        start.spawn = start.Placement;
        yield return 1f;
    }
}
