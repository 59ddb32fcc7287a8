using JUXFramework;
using JUXFramework.IoC;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>Base of the game's phases: gives them its services, and reports each as a screen.</summary>
public abstract class GameGlobalsPhase : Phase
{
    private readonly GlobalHolder<GameGlobals> holder = new();

    /// <remarks>
    /// Calls <see cref="StartAnalytics"/> and <see cref="Open"/> before the constructor of the derived class has run.
    /// </remarks>
    protected GameGlobalsPhase(IPhaseOwner owner)
        : base(owner)
    {
        StartAnalytics();
        Open();
    }

    protected static IDatabase database => ForgivingDatabase.Instance;
    protected static Profile profile => database.Profile;
    protected static Screenshots screenshots => Context.Current.Get<Screenshots>();

    protected GameGlobals Global => holder.Global;
    protected AnalyticsService Analytics => Context.Current.Get<AnalyticsService>();

    public override void End(IData data)
    {
        Close();
        base.End(data);
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (QUI.Button("Profile Shaders"))
            AsyncErrorHandling.WrapErrors(ManualProfiler.ProfileByShader());
        if (QUI.Button("Profile Materials"))
            AsyncErrorHandling.WrapErrors(ManualProfiler.ProfileByMaterial());
        if (QUI.Button("Show Development console"))
            DevelopmentConsole.Show();
    }

    protected virtual void StartAnalytics() => Analytics.Screen(GetActivePhase()?.ToString(), "Phase");

    protected virtual void Open() { }

    /// <summary>Called when the phase is about to end.</summary>
    protected virtual void Close() { }
}
