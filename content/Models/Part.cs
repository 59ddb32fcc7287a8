using System.Collections.Generic;
using System.Numerics;

namespace FOZ.Content.Models;

/// <summary>
/// A part as the game sells it: named points, some with a shape of their own, in the tree that the truck builder will
/// find.
/// </summary>
public sealed class Part(string name, Vector3 position = default, Quaternion? rotation = null, Shape? shape = null)
{
    public string Name { get; } = name;
    public Vector3 Position { get; } = position;
    public Quaternion Rotation { get; } = rotation ?? Quaternion.Identity;
    public Shape? Shape { get; } = shape;

    /// <summary>The layer of the object that is made from it; children keep their own.</summary>
    public int Layer { get; init; }

    /// <summary>Whether it is glass, which throws no shade.</summary>
    public bool IsClear { get; init; }

    public List<Part> Children { get; } = [];

    /// <summary>Adds a point below this one and returns it.</summary>
    public Part Add(string name, Vector3 position = default, Quaternion? rotation = null, Shape? shape = null)
    {
        var child = new Part(name, position, rotation, shape);
        Children.Add(child);
        return child;
    }

    /// <summary>Returns everything that can't be seen through, as one shape where the part stands.</summary>
    public Shape Solid()
    {
        var solid = Shape is null || IsClear ? new Shape() : Shape.Clone();
        foreach (var child in Children)
            solid.Join(child.Solid());
        return solid.Turn(Rotation).Move(Position);
    }
}
