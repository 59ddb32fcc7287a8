namespace FOZ;

/// <summary>The posts on both sides of one split. A lane may do without either.</summary>
public class DragSplitsPair
{
    public DragSplitsEntity? left,
        right;

    public DragSplitsEntity? Left => left;
    public DragSplitsEntity? Right => right;
}
