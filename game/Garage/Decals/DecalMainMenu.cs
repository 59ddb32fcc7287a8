/*
 * Connects the buttons of the main decal screen to a listener, and lets its owner set the count
 * and enable the edit and add buttons. It holds no rules of its own: DecalMenu decides what is
 * allowed.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

public class DecalMainMenu : GameMenu<DecalMainMenuUI>
{
    public const string AssetPath = "UI/DecalMainMenu";

    public DecalMainMenu(IListener listener)
        : base(AssetPath)
    {
        UI.backButton.onClickAsync += listener.Back;
        UI.editButton.Clicked += listener.Edit;
        UI.addButton.Clicked += listener.Add;
        SetText(UI.backButton, "menu_back");
        SetText(UI.editButton, "menu_edit_decal");
        SetText(UI.addButton, "menu_add_decal");
    }

    public void EnableEditButton(bool active) => UI.editButton.FullyEnabled(active);

    public void EnableAddButton(bool active) => UI.addButton.FullyEnabled(active);

    /// <summary>
    /// Passes both numbers to the text, such as 12 and 1000 in the template's sample.
    /// </summary>
    public void SetCount(int placed, int most) => Set(UI.count, "decal_count", placed, most);

    public interface IListener
    {
        void Add();
        void Edit();
        Task Back();
    }
}
