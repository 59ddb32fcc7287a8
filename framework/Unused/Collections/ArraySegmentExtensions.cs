using System;

namespace JUXFramework;

public static class ArraySegmentExtensions
{
    public static T[] CopyArray<T>(this ArraySegment<T> source) => source.AsSpan().ToArray();
}
