using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// All components that take part in one pass, in calling order. A pass runs over those it found when it began: what
/// joins meanwhile waits for the next one, what leaves is skipped at once.
/// </summary>
internal sealed class CallPass(CallKinds kind, Action<Component> call)
{
    private readonly List<Entry> joining = [];
    private Entry[] entries = new Entry[64];
    private int count;
    private bool hasLeavers;

    public readonly CallKinds Kind = kind;

    public void Join(Component component) => joining.Add(new Entry(component));

    public void Leave() => hasLeavers = true;

    public void Run()
    {
        Update();
        int end = count;
        for (int i = 0; i < end; i++)
        {
            // The try block lies outside the inner loop: entering it once per call would show up with 1,000 components.
            try
            {
                for (; i < end; i++)
                {
                    ref readonly Entry entry = ref entries[i];
                    if (entry.IsValid)
                        call(entry.Component);
                }
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, entries[i].Component);
            }
        }
    }

    public void Clear()
    {
        joining.Clear();
        Array.Clear(entries, 0, count);
        count = 0;
    }

    public void Update()
    {
        if (hasLeavers)
        {
            int kept = 0;
            for (int i = 0; i < count; i++)
                if (entries[i].IsValid)
                    entries[kept++] = entries[i];
            Array.Clear(entries, kept, count - kept);
            count = kept;
            hasLeavers = false;
        }
        if (joining.Count == 0)
            return;

        if (count + joining.Count > entries.Length)
            Array.Resize(ref entries, Math.Max(entries.Length * 2, count + joining.Count));
        bool inOrder = true;
        foreach (var entry in joining)
        {
            if (!entry.IsValid)
                continue;
            inOrder &= count == 0 || entries[count - 1].CompareTo(entry) < 0;
            entries[count++] = entry;
        }
        joining.Clear();
        if (!inOrder)
            Array.Sort(entries, 0, count);
    }

    internal readonly struct Entry(Component component) : IComparable<Entry>
    {
        public readonly Component Component = component;
        private readonly long sequence = component.EnabledSequence;
        private readonly int order = component.Type.Order;

        public bool IsValid => Component.EnabledSequence == sequence;

        public int CompareTo(Entry other) =>
            order != other.order ? order.CompareTo(other.order) : sequence.CompareTo(other.sequence);
    }
}
