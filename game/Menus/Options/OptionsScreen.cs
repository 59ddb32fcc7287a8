using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// The options as a phase of the garage. It ends without a record at Done, or with a <see cref="Benchmark"/>.
/// </summary>
public abstract class OptionsScreen(IPhaseOwner owner) : GameGlobalsPhase(owner)
{
    public interface IListener
    {
        /// <summary>Called right before the phase ends, but not when it ends for a benchmark.</summary>
        void Done();
    }

    /// <param name="newSettings">
    /// The game's own settings, with changes that have neither taken effect nor been saved.
    /// </param>
    public sealed class Benchmark(QualitySettings newSettings, QualitySettings prevSettings) : PhaseData
    {
        public readonly QualitySettings newSettings = newSettings,
            prevSettings = prevSettings;
    }
}
