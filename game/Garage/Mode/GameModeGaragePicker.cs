using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Leads into the garage or its tutorial after a start, a restored backup or a move to a bigger one. It shows nothing
/// itself.
/// </summary>
public class GameModeGaragePicker(GarageLoadMode loadMode) : GameGlobalsGameModePhase
{
    public GameModeGaragePicker()
        : this(GarageLoadMode.None) { }

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        if (loadMode == GarageLoadMode.FirstBoot)
        {
            profile.Statistics.AddPlaySession();
            database.SaveStatistics();
        }
        progress.SetProgressSafe(1f);
    }

    public override void Open()
    {
        base.Open();
        if (!profile.StartedTutorial || profile.TutorialInProgress)
        {
            GameModeMachine.Load(new GameModeGarageTutorial(loadMode == GarageLoadMode.FirstBoot));
            return;
        }

        profile.ExchangeTutorialCrates(); // the next save will do: until then, each start does the same
        GameModeMachine.Load(new GameModeGarage(loadMode));
    }

    public override void OnEnd(IPhase sender, IData data) { }

    public override void OnData(IPhase sender, IData data) { }
}
