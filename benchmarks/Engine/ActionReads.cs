/*
 * Finds what reading input actions adds to a physics step by timing the same frames twice, first
 * in an engine without a reader and then in one with it. The Reader component owns the sets and
 * polls them in every input tick. The difference between the two times, divided by the steps, is
 * the figure.
 */
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// What controllers ask in one physics step: 400 times the state of an action, from 20 sets that were updated for it.
/// </summary>
internal static class ActionReads
{
    private const int Steps = 200,
        Reads = 400;

    public static IEnumerable<Figure> Run()
    {
        double empty = Measure.InEngine(() => Measure.Best(RunSteps));
        double full = Measure.InEngine(() =>
        {
            var reader = new SceneObject("Reader").AddComponent<Reader>();
            double seconds = Measure.Best(RunSteps);
            // Returning the count's verdict as NaN spoils the whole figure if any action seemed
            // pressed.
            return reader.Presses == 0 ? seconds : double.NaN; // nobody presses anything
        });
        // A difference of 0.01 seconds over 200 steps gives 0.05 ms, just the budget.
        yield return new Figure("action-reads", (full - empty) / Steps * 1000, "ms/step") { Budget = 0.05 };
    }

    private static void RunSteps()
    {
        for (int i = 0; i < Steps; i++)
            EngineLoop.Frame(Clock.StepLength);
    }

    private sealed class Reader : Component
    {
        private readonly DrivingSet[] sets = new DrivingSet[20];

        public int Presses { get; private set; }

        protected internal override void OnCreated()
        {
            for (int i = 0; i < sets.Length; i++)
                sets[i] = new DrivingSet();
        }

        protected internal override void OnInputTick()
        {
            for (int i = 0; i < Reads; i++)
            {
                // Goes through all sets before moving to the next action: read 45 is action 2 of
                // set 5. Each of the 400 actions is read once per tick.
                var action = sets[i % sets.Length].Actions[i / sets.Length];
                if (action.WasPressed || action.Value > 0f)
                    Presses++;
            }
        }
    }

    private sealed class DrivingSet : ActionSet
    {
        public DrivingSet()
            : base(InputClock.Step)
        {
            for (int i = 0; i < Reads / 20; i++)
            {
                var action = CreateAction("Action " + i);
                action.AddBinding(Key.A + i);
                action.AddBinding(InputControl.LeftStickLeft + i);
            }
        }
    }
}
