using System.Collections;
using System.Collections.Generic;

namespace FOZ;

/// <summary>The lights of one lane: a pair for each split, in the order in which they are passed.</summary>
public class EventDragSplits : IEnumerable<DragSplitsPair?>
{
    public DragSplitsPair?[] lights = [];

    public int Length => lights.Length;

    public DragSplitsPair? this[int index] => lights[index];

    public IEnumerator<DragSplitsPair?> GetEnumerator() => ((IEnumerable<DragSplitsPair?>)lights).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
