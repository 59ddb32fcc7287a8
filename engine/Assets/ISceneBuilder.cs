using System.Collections.Generic;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// Builds one scene in code. Objects made meanwhile belong to the new scene and stay asleep until all of it is built.
/// </summary>
public interface ISceneBuilder
{
    /// <summary>
    /// Yields its progress, 0..1, as often as it likes. The loader pauses there when its share of the frame is used up.
    /// </summary>
    IEnumerable<float> Build(Scene scene);

    /// <summary>Completes once <see cref="Build"/> may begin, if there is something to wait for.</summary>
    Task Ready() => Task.CompletedTask;

    /// <summary>Starts reading what the scene will need, on other threads.</summary>
    void Prepare() { }

    /// <summary>Runs once everything is awake and colliders respond, before the scene counts as loaded.</summary>
    void Finish(Scene scene) { }
}
