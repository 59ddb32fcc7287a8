using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// Leads back to the garage; or out of the game for a player without a truck, whose home this is until they buy one.
public partial class TruckPurchaseYard : YesNoConfirmDialog.IListener
{
    private readonly bool isHome;
    private YesNoConfirmDialog? farewell;

    void YesNoConfirmDialog.IListener.Yes(YesNoConfirmDialog sender) => EngineLoop.Quit();

    void YesNoConfirmDialog.IListener.No(YesNoConfirmDialog sender)
    {
        sender.Hide();
        ShowBrowsing(true);
    }

    Task TruckSelection.IListener.Back()
    {
        if (isHome)
            AskWhetherToQuit();
        else
            Leave();
        return Task.CompletedTask;
    }

    void TruckSelection.IListener.OpenOptions() => listener.OpenOptions();

    protected virtual void Leave() => End(new Back(forceReloadGarageOnEnd));

    private void AskWhetherToQuit()
    {
        ShowBrowsing(false);
        farewell.SafeDestroy();
        farewell = Farewell.Ask(this);
        farewell.Show();
    }
}
