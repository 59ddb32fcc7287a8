using System;
using System.Collections;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Analytics;
using JUXFramework.IoC;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>
/// Base of the game's modes: gives them its services, and reports how long each took to load and how smoothly it began.
/// </summary>
public abstract class GameGlobalsGameModePhase : GameModePhase<GameGlobals>
{
    private const int FRAME_SAMPLES = 10;
    private const float SampleSeconds = 3f,
        NotMeasured = -1f;

    private static readonly Color logColor = Color.Hex(0xFFEB04);

    private readonly float[] fpsValues = [.. Enumerable.Repeat(NotMeasured, FRAME_SAMPLES)];
    private AnalyticLoadContext? loadAnalytic;
    private bool statsSent;

    protected static Screenshots screenshots => Context.Current.Get<Screenshots>();

    protected IDatabase database => ForgivingDatabase.Instance;
    protected Profile profile => database.Profile;
    protected AnalyticsService Analytics => Context.Current.Get<AnalyticsService>();

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        loadAnalytic = Analytics.StartGameMode(this);
        EngineLog.Note("Loading Gamemode: " + GetType().Name);
    }

    public override void Open()
    {
        base.Open();
        loadAnalytic?.FinishLoading();
        StartCoroutine(SampleFrameRate(SampleSeconds));
    }

    public override void Close()
    {
        // A restore or a failure leaves a mode at any time. Its phase must go while its screens are still there.
        Phase.GetActivePhase()?.Destroy();
        base.Close();
        SendPerformanceStats();
        Analytics.Flush();
    }

    public override void OnApplicationFocus(bool focus)
    {
        base.OnApplicationFocus(focus);
        if (focus)
            database.TryCatchUp(); // the player may have made room on the disk meanwhile
    }

    /// <summary>A copy of a packaged profile, with the effects of another in place of its own.</summary>
    protected EffectProfile CreatePostProcessingFile(string defaultResource, EffectProfile? overrides)
    {
        var packaged = Assets.Load<EffectProfile>(defaultResource)
            ?? throw new ArgumentException(
                $"PostProcessProfile Resource could not be loaded at resources path '{defaultResource}'",
                nameof(defaultResource)
            );
        var copy = packaged.Clone();
        if (overrides is not null)
            copy.Merge(overrides);
        return copy;
    }

    private static void Note(string line) => EngineLog.Note(line.Colorize(logColor));

    private IEnumerator SampleFrameRate(float sampleDelay)
    {
        Note("Waiting for performance stats");
        for (int i = 0; i < FRAME_SAMPLES; i++)
        {
            int frames = 0;
            float seconds = 0f;
            while (seconds < sampleDelay)
            {
                frames++;
                seconds += Clock.UnscaledDelta;
                yield return null;
            }
            fpsValues[i] = frames / seconds;
        }
        SendPerformanceStats();
    }

    private void SendPerformanceStats()
    {
        if (statsSent)
            Note("Finished waiting for stats, but they were already sent");
        else if (fpsValues[0] < 0f)
            Note("Finished waiting for stats, but they were unable to be sent");
        else
        {
            Note("Sending Performance Stats");
            Analytics.Raise(new PerformanceStats(fpsValues));
        }
        statsSent = true;
    }
}
