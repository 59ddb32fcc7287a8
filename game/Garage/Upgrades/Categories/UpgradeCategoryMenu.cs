/*
 * Shows the workshop categories as a row of tiles and tells its listener which one is previewed or
 * pressed. The constructor creates the tiles first and then lays them out, choosing a gap from the
 * width of the view. If they all fit, the row is centred and locked; otherwise it scrolls and the
 * arrows appear. Tiles open and shut through EnableCategory, and a press on a shut one only plays
 * a sound.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The tiles of the workshop, spaced so that whole ones fill the width of the screen.</summary>
public class UpgradeCategoryMenu : GameMenu<UpgradeCategoryMenuUI>
{
    public const string AssetPath = "UI/UpgradeCategoryMenu";

    private const float MinSpacing = 10f;

    private readonly IListener listener;
    /// <summary>
    /// Read by category in EnableCategory and Ping, and by position in Preview, so its order must
    /// match the tiles on screen.
    /// </summary>
    private readonly OrderedDictionary<UpgradeCategoryType, UpgradeCategoryMenuListItem> categoryMappings = [];

    /// <param name="currentGarage">Not used, because the settings know the garage already.</param>
    public UpgradeCategoryMenu(UpgradeCategoryListItemSettings[] settings, IListener listener, GarageData currentGarage)
        : base(AssetPath)
    {
        this.listener = listener;
        UI.backButton.onClickAsync += listener.Back;
        CreateListItems(settings);
        LayOut(SpriteListItemTemplate.Width, settings.Length);
        UI.leftButton.Clicked += () => UI.scrollRect.MoveLeft();
        UI.rightButton.Clicked += () => UI.scrollRect.MoveRight();
        UI.scrollRect.OnItemHighlighted += Preview;
        UI.scrollRect.OnItemFocus += Preview;
        SetText(UI.backButton, "menu_back");
    }

    public static UpgradeCategoryListItemSettings[] AllCategories(GarageData garage) =>
        [
            .. Info.ByType<UpgradeCategoryInfo>()
                .Select(info => new UpgradeCategoryListItemSettings(new UpgradeCategoryData(info), garage)),
        ];

    /// <summary>How many tiles fit into the view at once, but at least one.</summary>
    public static int CalculateFitCount(float viewportWidth, float itemWidth, int itemCount, float minSpacing)
    {
        // With a view of 1000, tiles of 300 and a gap of 10, four need 1230 and three need 920, so
        // the answer is 3. An exact fit counts as too wide. No items give 0.
        int count = itemCount;
        while (count > 1 && count * itemWidth + (count - 1) * minSpacing >= viewportWidth)
            count--;
        return count;
    }

    /// <summary>
    /// Divides by the number of tiles, not of gaps, which leaves half a gap at each end: (1000 -
    /// 900) / 3 is about 33. Below two tiles there is no gap to work out.
    /// </summary>
    public static float CalculateSpacing(float viewportWidth, float itemWidth, int fitCount) =>
        fitCount < 2 ? 0f : (viewportWidth - fitCount * itemWidth) / fitCount;

    /// <summary>Selects a tile at once. It comes to the middle as far as the ends of the row allow.</summary>
    public void MoveTo(int scrollIndex) => UI.scrollRect.MoveTo(scrollIndex, immediate: true);

    /// <summary>
    /// Uses the enum's number as a position, so the tiles must stand in the order of the enum.
    /// </summary>
    public void MoveTo(UpgradeCategoryType category) => MoveTo((int)category);

    public void EnableCategory(UpgradeCategoryType category, bool enabled, float disableAlpha) =>
        categoryMappings[category].Enable(enabled, disableAlpha);

    public void HideNote() => UI.note.SceneObject.SetActive(false);

    public void EnableBack(bool enabled) => UI.backButton.FullyEnabled(enabled);

    /// <summary>Makes the back button the only thing to press, as the tiles no longer react.</summary>
    public void HighlightBack()
    {
        UI.scrollRect.Interactable = false;
        UI.backButton.KeepLit();
        UI.backButton.TakesFocus().SetNavigationMode(NavigationMode.Automatic);
    }

    public SceneObject Ping(UpgradeCategoryType category) =>
        categoryMappings[category].Picture.CreateBoxPingAtLocation(0.95f, 1f, 7f, new Edges(26f, 0f));

    public SceneObject PingBack() => UI.backButton.CreateButtonPing();

    private void CreateListItems(UpgradeCategoryListItemSettings[] settings)
    {
        foreach (var item in settings.Select(static each => new UpgradeCategoryMenuListItem(each)))
        {
            // Categories must be distinct. A repeat would replace the entry but still add a tile,
            // and positions would no longer match.
            categoryMappings[item.Category] = item;
            item.rectTransform.AffixTo(UI.scrollRect.content);
            item.Button.GetComponent<UIButtonSound>()!.SoundCache = UI.foleySFX;
            item.Button.Clicked += () =>
            {
                // Read at the time of the press, so a later EnableCategory takes effect without
                // new wiring.
                if (item.IsOpen)
                    listener.SelectItem(item.Category);
                else
                    ThemeSounds.Play(ThemeSounds.Error);
            };
        }
    }

    private void LayOut(float itemWidth, int itemCount)
    {
        // The viewport's width is measured next, so the layout has to be up to date.
        canvas!.LayoutNow();
        float width = UI.scrollRect.viewport.Rect.Width,
            widest = itemWidth / 3f;
        int fitting = CalculateFitCount(width, itemWidth, itemCount, MinSpacing);
        // The minimum also covers a single fitting tile, for which CalculateSpacing gives 0.
        float spacing = MathF.Max(MinSpacing, CalculateSpacing(width, itemWidth, fitting));

        // Around a tile in the middle there is room for an odd number only.
        if (fitting % 2 == 0 && fitting < itemCount)
        {
            // Spaces the row as if one tile fewer fitted, unless the gap would pass a third of a
            // tile. With tiles of 300, a view of 1900 fits six and takes the gap for five, 80. A
            // view of 1300 fits four, but the gap for three would be 133, so it stays at 10.
            float wider = MathF.Max(MinSpacing, CalculateSpacing(width, itemWidth, fitting - 1));
            spacing = wider <= widest ? wider : MinSpacing;
        }

        // A row that fits whole is kept together: two tiles of 300 in 1000 would get a gap of 200,
        // cut here to 100.
        UI.scrollLayout.Spacing = fitting == itemCount ? MathF.Min(spacing, widest) : spacing;
        if (fitting == itemCount)
            UI.scrollRect.CenterAndLock();
        UI.leftButton.SceneObject.SetActive(fitting < itemCount);
        UI.rightButton.SceneObject.SetActive(fitting < itemCount);
    }

    private void Preview(RectPlacement rect, int index, int previousIndex)
    {
        var item = categoryMappings.GetAt(index).Value;
        // Builds the text key from the enum name, such as workshop_buytruck, or
        // workshop_buytruck_shut for a shut tile. Renaming an enum value changes its keys.
        Set(UI.note, $"workshop_{item.Category.ToString().ToLowerInvariant()}{(item.IsOpen ? "" : "_shut")}");
        listener.PreviewItem(item.Category, index);
    }

    /// <summary>
    /// SelectItem comes for open tiles only, but PreviewItem comes for shut ones too.
    /// </summary>
    public interface IListener
    {
        Task Back();

        void SelectItem(UpgradeCategoryType category);

        void PreviewItem(UpgradeCategoryType category, int index);
    }
}
