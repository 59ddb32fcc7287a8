using System.Collections.Generic;
using System.Linq;

namespace EngineLayer;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene
{
    internal readonly List<Placement> RootPlacements = [];

    internal Scene(string name, int number, bool isOpen) => (Name, Number, IsOpen) = (name, number, isOpen);

    public string Name { get; }

    /// <summary>The number under which the scene is registered; -1 for scenes without a builder.</summary>
    public int Number { get; }

    /// <summary>A picture chosen by the builder for surfaces to reflect in place of their real surroundings.</summary>
    public Texture? CustomReflection { get; set; }

    public SceneObject[] Roots => RootPlacements.Select(place => place.Owner).ToArray();

    internal SceneMood Mood { get; set; } = new();

    /// <summary>Whether the scene has been built. Until then nothing in it wakes.</summary>
    internal bool IsOpen { get; private set; }

    public override string ToString() => Name;

    internal void AddRoot(Placement place) => RootPlacements.Add(place);

    internal void Open()
    {
        IsOpen = true;
        foreach (var root in RootPlacements.ToArray())
            if (!root.IsRemoved)
                root.Owner.RefreshActive();
    }

    internal void RemoveObjects()
    {
        while (RootPlacements.Count > 0)
            EngineObject.DestroyNow(RootPlacements[^1].Owner);
    }
}
