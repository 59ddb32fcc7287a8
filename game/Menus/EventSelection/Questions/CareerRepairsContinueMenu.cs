using System.Threading.Tasks;

namespace FOZ;

/// <summary>Asks between two events of a career whether to go on, work on the truck or leave.</summary>
public class CareerRepairsContinueMenu : GameMenu<CareerRepairsContinueMenuUI>
{
    public const string AssetPath = "UI/CareerRepairsMenu";

    public CareerRepairsContinueMenu(IListener listener)
        : base(AssetPath)
    {
        UI.LeaveButton.onClickAsync += listener.Leave;
        UI.RepairsButton.Clicked += listener.Repairs;
        UI.ContinueButton.Clicked += listener.Continue;
        SetText(UI.RepairsButton, "menu_upgrades");
        SetText(UI.LeaveButton, "menu_back");
        SetText(UI.ContinueButton, "menu_continue_career");
    }

    public interface IListener
    {
        Task Leave();
        void Repairs();
        void Continue();
    }
}
