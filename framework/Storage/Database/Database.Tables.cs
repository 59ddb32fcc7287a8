using System;
using System.Collections.Generic;
using System.Linq;

namespace JUXFramework;

public sealed partial class Database
{
    /// <summary>The rows of one index type.</summary>
    internal sealed class InternalTable
    {
        private readonly Dictionary<int, InternalEntry> byNumber = [];
        private int highestId;

        public InternalTable(Type type)
        {
            ArgumentNullException.ThrowIfNull(type);
            if (!typeof(IIndex).IsAssignableFrom(type))
                throw new ArgumentException(
                    type.FullName
                        + " must be an interface and from type IIndex. Maybe you forgot to specify the generic <T> when using Upsert or Select?",
                    nameof(type)
                );
            IndexType = type;
        }

        public Type IndexType { get; }

        /// <summary>
        /// Grows in place, but is replaced when rows are deleted, so that code that is iterating over it misses none.
        /// </summary>
        public List<InternalEntry> Items { get; private set; } = [];

        /// <summary>The rows that the table has when the iteration begins.</summary>
        public IEnumerable<IIndex> Rows
        {
            get
            {
                List<InternalEntry> items = Items;
                int count = items.Count;
                for (int i = 0; i < count; i++)
                    yield return items[i].Data;
            }
        }

        public void Load(IEnumerable<InternalEntry> entries)
        {
            foreach (InternalEntry entry in entries)
                Add(entry);
        }

        public int NextId() => highestId + 1;

        public StorageKey GetStorageKey(int internalId) => RowKey.Of(IndexType.FullName!, internalId);

        public InternalEntry? Find(int id) => byNumber.GetValueOrDefault(id);

        /// <summary>
        /// The row's entry; a row whose number the table does not know gets the next free one, whatever number it had.
        /// </summary>
        public InternalEntry GetOrCreateEntry(IIndex data)
        {
            ArgumentNullException.ThrowIfNull(data);
            if (Find(data.AutoId) is { } known)
                return known;
            data.AutoId = NextId();
            var entry = new InternalEntry(GetStorageKey(data.AutoId), data);
            Add(entry);
            return entry;
        }

        public void Add(InternalEntry entry)
        {
            Items.Add(entry);
            byNumber.TryAdd(entry.Data.AutoId, entry);
            highestId = Math.Max(highestId, entry.Data.AutoId);
        }

        public void Remove(ICollection<InternalEntry> entries)
        {
            if (entries.Count == 0)
                return;
            var gone = entries.ToHashSet(ReferenceEqualityComparer.Instance);
            List<InternalEntry> left = Items.Where(entry => !gone.Contains(entry)).ToList();
            Clear();
            Load(left);
        }

        public void Clear()
        {
            Items = [];
            byNumber.Clear();
            highestId = 0;
        }
    }

    /// <summary>One row and its place in the storage.</summary>
    internal sealed class InternalEntry(StorageKey key, IIndex data)
    {
        public IIndex Data { get; set; } = data;
        public StorageKey StorageKey { get; } = key;
    }
}
