using System;
using System.Collections.Generic;
using System.Linq;

namespace JUXFramework;

// T names the table, K the class or interface that the caller wants to see its rows as. A sequence is evaluated each
// time it is walked, so it shows later commits; rows may be stored and deleted meanwhile.
public sealed partial class Database
{
    /// <summary>Selects matching rows. One that is not a K yields null.</summary>
    public IEnumerable<K> Select<T, K>(Func<T, bool> predicate)
        where T : class, IIndex
        where K : class, T
    {
        CheckPredicate(predicate);
        InternalTable table = GetTable<T>();
        return table.Rows.Select(row => (row as T)!).Where(predicate).Select(row => (row as K)!);
    }

    public IEnumerable<K> Select<T, K>()
        where T : class, IIndex
        where K : class, T => Select<T, K>(AcceptAll);

    public IEnumerable<T> Select<T>(Func<T, bool> predicate)
        where T : class, IIndex => Select<T, T>(predicate);

    public IEnumerable<T> Select<T>()
        where T : class, IIndex => Select<T, T>(AcceptAll);

    /// <summary>The first match; null if there is none or it is not a K.</summary>
    public K? FirstOrDefault<T, K>(Func<T, bool> predicate)
        where T : class, IIndex
        where K : class, T => Select<T, K>(predicate).FirstOrDefault();

    public K? FirstOrDefault<T, K>()
        where T : class, IIndex
        where K : class, T => FirstOrDefault<T, K>(AcceptAll);

    public T? FirstOrDefault<T>(Func<T, bool> predicate)
        where T : class, IIndex => FirstOrDefault<T, T>(predicate);

    public T? FirstOrDefault<T>()
        where T : class, IIndex => FirstOrDefault<T, T>(AcceptAll);

    public bool TryFirstOrDefault<T, K>(out K? result)
        where T : class, IIndex
        where K : class, T
    {
        result = FirstOrDefault<T, K>();
        return result is not null;
    }

    public bool TrySelect<T, K>(out IEnumerable<K> result)
        where T : class, IIndex
        where K : class, T => TrySelect<T, K>(AcceptAll, out result);

    public bool TrySelect<T, K>(Func<T, bool> predicate, out IEnumerable<K> result)
        where T : class, IIndex
        where K : class, T
    {
        result = Select<T, K>(predicate);
        return result.Any();
    }

    /// <summary>Like <see cref="Select{T}(Func{T, bool})"/>, but a row that is not a T is an error.</summary>
    public IEnumerable<T> Index<T>(Func<T, bool> predicate)
        where T : IIndex
    {
        CheckPredicate(predicate);
        return GetTable<T>().Rows.Cast<T>().Where(predicate);
    }

    public IEnumerable<T> Index<T>()
        where T : IIndex => Index<T>(AcceptAll);

    public int Count<T>()
        where T : IIndex => GetTable<T>().Items.Count;

    /// <summary>Whether the table has a row with the same number; nothing else is compared.</summary>
    public bool Contains<T>(IIndex data)
        where T : IIndex
    {
        ValidateData(typeof(T), [data]);
        return GetEntry(GetTable<T>(), data) is not null;
    }

    private static bool AcceptAll<T>(T row) => true;
}
