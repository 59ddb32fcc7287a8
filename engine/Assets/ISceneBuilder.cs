using System.Collections.Generic;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// Builds one scene by code. Objects made meanwhile belong to the new scene and sleep until all of it stands.
/// </summary>
public interface ISceneBuilder
{
    /// <summary>Yields its progress, 0..1, as often as it likes: the loader rests there when its share of the frame is used up.</summary>
    IEnumerable<float> Build(Scene scene);

    /// <summary>Ends before <see cref="Build"/> begins, should there be something to wait for.</summary>
    Task Ready() => Task.CompletedTask;

    /// <summary>Begins to read what the scene will need, on other threads.</summary>
    void Prepare() { }

    /// <summary>Runs once everything is awake and colliders answer, before the scene counts as loaded.</summary>
    void Finish(Scene scene) { }
}
