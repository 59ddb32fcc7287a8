using System.Collections.Generic;

namespace FOZ.Content;

/// <summary>
/// Makes a part of the game's content. The workshop finds every class that implements this and can be created without
/// arguments.
/// </summary>
/// <example>
/// <code>
/// public sealed class BoltModels : IContentMaker
/// {
///     public IEnumerable&lt;ContentTask&gt; Tasks =>
///     [
///         new("Bolts/Hexagon", bench => bench.AddMesh("Bolts/Hexagon", Bolt.Build(corners: 6))),
///         new("Bolts/Square", bench => bench.AddMesh("Bolts/Square", Bolt.Build(corners: 4))),
///     ];
/// }
/// </code>
/// </example>
public interface IContentMaker
{
    /// <summary>
    /// Tasks run at the same time on all cores, in any order, so none may use what another has made. A task that
    /// changes is done again alone: the smaller the tasks, the shorter the wait.
    /// </summary>
    IEnumerable<ContentTask> Tasks { get; }
}
