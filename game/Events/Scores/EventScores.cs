using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The table of an event: one score for each competitor, the best first. Of equal scores the earlier one stays ahead.
/// </summary>
/// <param name="sortByDescending">True for points, false for times.</param>
public class EventScores<T>(bool sortByDescending) : PhaseData, ICollection<T>
    where T : IEventScore
{
    private readonly List<T> list = [];

    public virtual int Count => list.Count;
    public virtual bool IsReadOnly => false;

    /// <param name="rank">0 for the best.</param>
    public T this[int rank] => list[rank];
    public T this[CompetitorData competitor] => list[IndexOf(competitor)];

    public static implicit operator IEventScore[](EventScores<T> scores) => [.. scores.Cast<IEventScore>()];

    /// <summary>Adds a score, in place of the one that the competitor had before.</summary>
    public virtual void Add(T item)
    {
        list.Remove(item);
        int firstWorse = list.FindIndex(other =>
            (sortByDescending ? item.CompareTo(other) : other.CompareTo(item)) > 0
        );
        list.Insert(firstWorse < 0 ? list.Count : firstWorse, item);
    }

    public int IndexOf(CompetitorData competitor) =>
        list.FindIndex(score => score.Competitor.Equals(competitor)) is var rank and >= 0
            ? rank
            : throw new InvalidOperationException($"Unable to find IndexOf {competitor} in list.");

    /// <summary>
    /// The place, from 1, that this many points would give the player, whose own row is still among the others. An
    /// equal score is not beaten.
    /// </summary>
    public int PlaceFor(float points)
    {
        int place = 1;
        while (place < list.Count && list[place - 1].Score >= points)
            place++;
        return place;
    }

    public CompetitorData[] GetRankedCompetitors() => [.. list.Select(score => score.Competitor)];

    public virtual bool Remove(T item) => list.Remove(item);

    public virtual void Clear() => list.Clear();

    public virtual bool Contains(T item) => list.Contains(item);

    public virtual void CopyTo(T[] array, int arrayIndex) => list.CopyTo(array, arrayIndex);

    public virtual IEnumerator<T> GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
