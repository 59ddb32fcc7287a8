using System.Collections.Generic;

namespace JUXFramework;

/// <summary>Chooses meshes for a tool to split, and is told of the pieces.</summary>
public interface ISubMeshSplitter
{
    IEnumerable<ISubMeshSplitTarget> GetTargets();
    void OnStart();
    void OnSplit(SubMeshSplitFilterResult result);
    void OnCompleted(IReadOnlyList<SubMeshSplitFilterResult> results);
}
