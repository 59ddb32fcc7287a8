namespace FOZ.Content.Levels;

/// <summary>Something that stands between the tracks.</summary>
/// <param name="Trunk">
/// The thickness of a trunk or post, the only part that is in a truck's way; 0 for things that are solid all through.
/// </param>
public sealed record Furniture(Prop Prop, float Trunk = 0f)
{
    /// <summary>Things too light to stop a truck.</summary>
    public Furniture(Breakable Heap, float Trunk = 0f)
        : this(Breakable.Join(Heap.Pieces), Trunk) => this.Heap = Heap;

    public Breakable? Heap { get; }
}
