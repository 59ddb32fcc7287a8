using System;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>Progress of long loads, as a tree of weighted steps. A loading screen reads the root every frame.</summary>
public static class Progress
{
    public static ProgressEvent CreateTracker(string name) => new(name, ProgressWeight.Huge);

    /// <summary>Use it on one thread at a time.</summary>
    public class ProgressEvent(string name, ProgressWeight weight) : IProgressEvent
    {
        private readonly List<ProgressEvent> subEvents = [];
        private ProgressEvent? parent;
        private float thisProgress; // for a step with smaller ones, their last weighted mean
        private bool isDirty;
        private int totalSubEventWeight;

        public string Name { get; } = name;
        public ProgressWeight Weight { get; } = weight;

        public virtual float Progress
        {
            get
            {
                if (!isDirty)
                    return thisProgress;
                float sum = 0f;
                foreach (var step in subEvents)
                    sum += step.Progress * (int)step.Weight;
                isDirty = false;
                return thisProgress = sum / totalSubEventWeight;
            }
            set
            {
                if (subEvents.Count > 0)
                    throw new NotSupportedException(
                        "This ProgressEvent has registered sub-events. Unable to directly set progress"
                    );
                value = Maths.Clamp01(value);
                if (value == thisProgress)
                    return;
                thisProgress = value;
                parent?.MarkDirty();
            }
        }

        /// <summary>Adds a smaller step. It counts from now on, so the progress may fall.</summary>
        public virtual IProgressEvent RegisterEvent(string name, ProgressWeight weight)
        {
            var step = new ProgressEvent(name, weight) { parent = this };
            subEvents.Add(step);
            totalSubEventWeight += (int)weight;
            MarkDirty();
            return step;
        }

        private void MarkDirty()
        {
            for (ProgressEvent? step = this; step is not null; step = step.parent)
                step.isDirty = true;
        }
    }
}
