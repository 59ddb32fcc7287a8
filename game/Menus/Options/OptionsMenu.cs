using System;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>The tabs above the pages of the options, and the way out below them.</summary>
public class OptionsMenu : GameMenu<OptionsMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsMenu";

    private readonly IListener menuListener;
    private readonly (ButtonToggle Tab, Action Selected)[] tabs;
    private int shownTab;

    public OptionsMenu(IListener menuListener)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        this.menuListener = menuListener;
        tabs =
        [
            (UI.generalButton, menuListener.GeneralSelected),
            (UI.controlsButton, menuListener.ControlsSelected),
            (UI.graphicsButton, menuListener.GraphicsSelected),
            (UI.audioButton, menuListener.AudioSelected),
        ];
        foreach (var (tab, selected) in tabs)
            tab.Clicked += selected;
        UI.previousTab.Clicked += () => Turn(-1);
        UI.nextTab.Clicked += () => Turn(1);
        UI.backButton.Clicked += menuListener.Cancel;
        UI.doneButton.onClickAsync += Done;
        UI.backButton.SceneObject.SetActive(false);
        SetText(UI.generalButton, "options_general");
        SetText(UI.controlsButton, "options_controls");
        SetText(UI.graphicsButton, "options_graphics");
        SetText(UI.audioButton, "options_audio");
    }

    public interface IListener
    {
        void GeneralSelected();
        void ControlsSelected();
        void GraphicsSelected();
        void AudioSelected();
        Task Done();
        void Cancel();
    }

    /// <summary>Implemented by what can open the options.</summary>
    public interface OpenListener
    {
        void Open();
    }

    /// <summary>Marks the tab of a page, if that has one.</summary>
    public void ToggleButton(IMenu? menu)
    {
        int index = menu switch
        {
            OptionsGeneralMenu => 0,
            OptionsControlsMenu => 1,
            OptionsGraphicsMenu => 2,
            OptionsAudioMenu => 3,
            _ => -1,
        };
        if (index < 0)
            return;
        shownTab = index;
        tabs[index].Tab.Toggle(true);
    }

    /// <summary>Dims what lies behind, while the tabs fade in but take no press yet.</summary>
    internal void ShowPane() => UI.Enable(true);

    public void EnableBenchmarkingMode()
    {
        UI.backButton.SceneObject.SetActive(true);
        UI.controllerGroup.SceneObject.SetActive(false);
        SetText(UI.doneButton, "menu_benchmark");
    }

    private void Turn(int step) => tabs[(shownTab + step + tabs.Length) % tabs.Length].Selected();

    // Goes to the general page first, so that the options open there the next time.
    private Task Done()
    {
        if (UI.generalButton.IsEnabledActiveAndInteractable())
            menuListener.GeneralSelected();
        return menuListener.Done();
    }
}
