/*
 * Lets the pages edit shared settings objects in place, and learns what has changed by comparing
 * these with clones. The constructor takes the first clones; Done reports each group that differs,
 * takes new clones and then hands over to the owner. Show switches between the pages, which
 * CreatePage makes on demand and OnDestroy destroys. Subclasses alter the course through
 * AppliesAndSaves, ReportQuality and OnGraphicsMenuCreate. Cancel only tells the owner: it neither
 * reports nor takes back a change.
 */
using System;
using System.Threading.Tasks;
using FOZ.Analytics.Events;
using JUXFramework;
using JUXFramework.IoC;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>
/// Owns the tab bar and the pages of the options, and writes the player's choices into the game's own settings objects.
/// Language and sound act at once, the rest at Done: the game as a whole hears of it first, and then the
/// <see cref="IOptionsListener"/>.
/// </summary>
public abstract partial class Options
    : ZorvBehaviour,
        OptionsMenu.IListener,
        OptionsDeveloperMenu.IListener,
        Credits.IListener
{
    protected readonly OptionsMenu optionsMenu;

    private readonly IGlobalSettings game;
    private readonly IListener optionsListener;
    private readonly IOptionsListener changedListener;
    /// <summary>
    /// These five are the objects that the pages write to, so an edit is in them before Done is
    /// pressed.
    /// </summary>
    private readonly GeneralSettings general;
    private readonly QualitySettings quality;
    private readonly AudioSettings audio;
    private readonly ControlsSettings controls;
    private readonly DeveloperSettings developerSettings;

    // Each is made when it is first shown.
    private OptionsDeveloperMenu? developerSettingsMenu;
    private OptionsAudioMenu? audioMenu;
    private OptionsControlsMenu? controlsMenu;
    private OptionsGeneralMenu? generalMenu;
    private OptionsGraphicsMenu? graphicsMenu;
    private Credits? credits;

    // The settings as they were at the last Done.
    private GeneralSettings oldGeneral = null!;
    private QualitySettings oldQuality = null!;
    private AudioSettings oldAudio = null!;
    private ControlsSettings oldControls = null!;
    private DeveloperSettings oldDeveloperSettings = null!;

    protected Options(IGlobalSettings settings, IListener optionsListener, IOptionsListener changedListener)
        : base("Options")
    {
        game = settings;
        general = settings.GeneralSettings;
        quality = settings.QualitySettings;
        audio = settings.AudioSettings;
        controls = settings.ControlsSettings;
        developerSettings = settings.DeveloperSettings;
        this.optionsListener = optionsListener;
        this.changedListener = changedListener;
        optionsMenu = new OptionsMenu(this);
        // Needs the settings fields from above, and must come before a page can change a value.
        TakeBaseline();
        AddEventOnDestroy();
        AddEventOnApplicationQuit();
    }

    /// <summary>
    /// A page with tabs includes the bit of the bar: General is 3, Graphics is 5. HasFlag asks for
    /// all bits of a type, so the shared bit alone is no match: 5 &amp; 3 gives 1 and not 3, and
    /// Graphics doesn't show the general page too.
    /// </summary>
    [Flags]
    public enum MenuType
    {
        ShowBar = 1,
        General = 2 | ShowBar,
        Graphics = 4 | ShowBar,
        Controls = 8 | ShowBar,
        Audio = 16 | ShowBar,
        /// <summary>
        /// Lacks the bit of the bar, as Credits does, so the tabs disappear while either is shown.
        /// </summary>
        Developer = 32,
        Credits = 128,

        /// <summary>Shows nothing, and remembers the page.</summary>
        None = 256,
    }

    /// <summary>Implemented by the owner of the options.</summary>
    public interface IListener
    {
        Task Done();

        /// <param name="newSettings">The game's own settings, with changes that have not taken effect yet.</param>
        void Benchmark(QualitySettings newSettings, QualitySettings previousSettings);
        Task Back();
    }

    /// <summary>
    /// The page that Show(true) brings back. A subclass can set another first page in its
    /// constructor, since no page is made before Show.
    /// </summary>
    protected MenuType activeMenu { get; set; } = MenuType.General;

    private static IDatabase Saves => ForgivingDatabase.Instance;

    /// <summary>Whether changes are applied and saved here. Otherwise the listener sees to it.</summary>
    protected virtual bool AppliesAndSaves => true;

    public static implicit operator OptionsMenu(Options options) => options.optionsMenu;

    /// <summary>
    /// Hiding on Graphics and showing again returns to Graphics, because None doesn't replace
    /// activeMenu.
    /// </summary>
    public virtual void Show(bool show) => Show(show ? activeMenu : MenuType.None);

    public void Show(MenuType menuType)
    {
        if (menuType != MenuType.None)
            activeMenu = menuType;
        // Takes activeMenu and not menuType, so the remembered page is made even on a call with
        // None. A first Show(false) thus creates the general page and leaves it hidden.
        CreatePage(activeMenu);
        ShowPage(audioMenu, MenuType.Audio);
        ShowPage(controlsMenu, MenuType.Controls);
        ShowPage(graphicsMenu, MenuType.Graphics);
        ShowPage(generalMenu, MenuType.General);
        ShowPage(developerSettingsMenu, MenuType.Developer);
        ShowPage(credits, MenuType.Credits);
        // None is 256 and shares no bit with the bar or a page, so it hides the tabs along with
        // the pages.
        optionsMenu.SetActive(menuType.HasFlag(MenuType.ShowBar));

        void ShowPage(IMenu? page, MenuType type)
        {
            // A page that hasn't been opened yet has nothing to hide.
            if (page is null)
                return;
            bool isRequested = menuType.HasFlag(type);
            page.SetActive(isRequested);
            page.SetInteractable(isRequested);
            if (isRequested)
                optionsMenu.ToggleButton(page);
        }
    }

    public override void OnDestroy()
    {
        // Pages that were never opened are still null in this array.
        IMenu?[] menus =
        [
            optionsMenu,
            audioMenu,
            controlsMenu,
            generalMenu,
            graphicsMenu,
            developerSettingsMenu,
            credits,
        ];
        foreach (var menu in menus)
            menu.SafeDestroy();
        base.OnDestroy();
    }

    /// <summary>Closing the game here counts as pressing Done. The changes take effect at the next start.</summary>
    public override void OnApplicationQuit()
    {
        bool hasOtherQuality = quality.HasChanged(oldQuality);
        bool lacksSaving = hasOtherQuality || general.HasChanged(oldGeneral) || controls.HasChanged(oldControls);
        // The question about time comes last, so it is asked only if this class does the saving
        // and something has changed.
        if (!AppliesAndSaves || !lacksSaving || !Farewell.HasTimeToSave())
            return;
        if (general.HasChanged(oldGeneral))
            Saves.SaveGeneralSettings(); // sound settings are saved at once
        if (controls.HasChanged(oldControls))
            Saves.SaveControlsSettings();
        if (hasOtherQuality)
            Saves.SaveQualitySettings(Saves.QualitySettings);
    }

    void OptionsMenu.IListener.GeneralSelected() => Show(MenuType.General);

    void OptionsMenu.IListener.ControlsSelected() => Show(MenuType.Controls);

    void OptionsMenu.IListener.GraphicsSelected() => Show(MenuType.Graphics);

    void OptionsMenu.IListener.AudioSelected() => Show(MenuType.Audio);

    /// <summary>
    /// This method returns nothing that a caller could await, so the wrapper receives the task
    /// instead.
    /// </summary>
    void OptionsMenu.IListener.Cancel() => AsyncErrorHandling.WrapErrors(optionsListener.Back());

    Task OptionsMenu.IListener.Done()
    {
        var analytics = Context.Current.Get<AnalyticsService>();
        if (general.HasChanged(oldGeneral))
        {
            analytics.Raise(new GeneralOptionsChange(general));
            ReportGeneral();
        }
        if (quality.HasChanged(oldQuality))
        {
            analytics.Raise(new QualityOptionsChanged(quality));
            // Both states go along as arguments, because a subclass may report later: OptionsGame
            // does so in the next frame, when TakeBaseline has already put a new clone into
            // oldQuality.
            ReportQuality(oldQuality, quality);
        }
        if (controls.HasChanged(oldControls))
        {
            analytics.Raise(new ControlOptionsChange(controls));
            // The lambda reads oldControls when it runs. Report calls it at once, so it still gets
            // the values from before TakeBaseline.
            Report(listener => listener.OnControlOptionsChanged(oldControls, controls));
        }
        if (audio.HasChanged(oldAudio))
            ReportAudio();
        if (developerSettings.HasChanged(oldDeveloperSettings))
            Report(listener => listener.OnDeveloperOptionsChanged(oldDeveloperSettings, developerSettings));
        // Comes after the reports, which need the former values, and before the owner is told. A
        // second Done without further edits then finds no difference.
        TakeBaseline();
        return optionsListener.Done();
    }

    void OptionsDeveloperMenu.IListener.Back() => Show(MenuType.General);

    Task Credits.IListener.Back()
    {
        Show(MenuType.General);
        // The switch of pages is complete by now, so there is nothing to wait for.
        return Task.CompletedTask;
    }

    protected virtual void OnGraphicsMenuCreate(OptionsGraphicsMenu menu) { }

    protected virtual void ReportQuality(QualitySettings former, QualitySettings chosen) =>
        Report(listener => listener.OnQualityOptionsChanged(former, chosen, shouldSave: true));

    /// <summary>
    /// The same call goes to one or two receivers: with AppliesAndSaves false, only changedListener
    /// gets it. The game can be passed because IGlobalSettings is an IOptionsListener as well.
    /// </summary>
    protected void Report(Action<IOptionsListener> change)
    {
        if (AppliesAndSaves)
            change(game);
        change(changedListener);
    }

    /// <summary>
    /// Compares whole values, not single bits: ShowBar alone or None matches no case and makes
    /// nothing.
    /// </summary>
    private void CreatePage(MenuType page)
    {
        switch (page)
        {
            case MenuType.General:
                generalMenu ??= new OptionsGeneralMenu(general, this);
                break;
            case MenuType.Controls:
                controlsMenu ??= new OptionsControlsMenu(controls);
                break;
            case MenuType.Audio:
                audioMenu ??= new OptionsAudioMenu(audio, this);
                break;
            case MenuType.Developer:
                developerSettingsMenu ??= new OptionsDeveloperMenu(developerSettings, this);
                break;
            case MenuType.Credits:
                credits ??= new Credits(Credits.CreditsType.Full, this);
                break;
            // The hook must run only for a new page, so this case tests for null instead of using
            // ??=. Once the page exists, no case matches.
            case MenuType.Graphics when graphicsMenu is null:
                graphicsMenu = new OptionsGraphicsMenu(quality, this);
                OnGraphicsMenuCreate(graphicsMenu);
                break;
        }
    }

    /// <summary>
    /// Clones are needed here: if both fields held the same object, HasChanged would compare it
    /// with itself and find no edit.
    /// </summary>
    private void TakeBaseline()
    {
        oldGeneral = general.Clone();
        oldQuality = quality.Clone();
        oldAudio = audio.Clone();
        oldControls = controls.Clone();
        oldDeveloperSettings = developerSettings.Clone();
    }

    private void ReportGeneral() => Report(listener => listener.OnGeneralOptionsChanged(oldGeneral, general));

    private void ReportAudio() => Report(listener => listener.OnAudioOptionsChanged(oldAudio, audio));
}
