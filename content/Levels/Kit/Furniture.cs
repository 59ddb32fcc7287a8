namespace FOZ.Content.Levels;

/// <summary>Something that stands between the tracks.</summary>
/// <param name="Trunk">
/// The thickness of a tree's trunk, the only part that stops a truck; 0 for things that are solid all through.
/// </param>
public sealed record Furniture(Prop Prop, float Trunk = 0f)
{
    /// <summary>Things too light to stop a truck.</summary>
    public Furniture(Breakable heap)
        : this(Breakable.Join(heap.Pieces)) => Heap = heap;

    public Breakable? Heap { get; }
}
