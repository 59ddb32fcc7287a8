/*
 * Fills the card from the events of a career. The constructor shows the icon of each kind that
 * occurs, and passes the distinct venues to ShowVenue with their position. The award comes later
 * through SetAwardLevel, which treats a championship, whose award is a belt, differently from
 * other careers, whose icon comes from the base class.
 */
using System.Globalization;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The card of a career stage: its kinds of events, its venues in the order of their first visit, and the player's
/// award.
/// </summary>
public sealed class CareerMenuItem : EventMenuItem<CareerEventMenuItemUI>
{
    public const string AssetPath = "UI/Challenges/Templates/CareerTemplate";

    public CareerMenuItem(CareerInfo career, RectPlacement? parent, int stageNumber)
        : base(career, parent, AssetPath, "")
    {
        Set(UI.Title, "career_stage", stageNumber);
        Set(UI.prizeText, "event_place_prize");
        // The parent is the row that holds both the caption and the amount, so they vanish
        // together.
        UI.prizeText.Placement.Parent!.SceneObject.SetActive(career.HasRewards);
        if (career.HasRewards)
            UI.prize.Text = career.GetReward(0).Value.ToString("N0", CultureInfo.CurrentCulture);
        EventInfo.ILevelEvent[] events = [.. career.GetEventInfos()];
        ShowKind<MudBoggingEventInfo>(UI.MudBoggingIcon, "gamemode_mudbogging");
        ShowKind<FreestyleEventInfo>(UI.FreestyleIcon, "gamemode_freestyle");
        ShowKind<DragEventInfo>(UI.DragIcon, "gamemode_obstaclecourse");
        ShowKind<QuarterMileEventInfo>(UI.QuarterMileIcon, "gamemode_muddrag");
        // Repeated venues count once, at their first visit: A, B, A gives A the index 0 and B the
        // index 1.
        foreach (var (index, level) in events.Select(info => info.GetLevelInfo()).Distinct().Index())
            ShowVenue(level, index);

        void ShowKind<TEvent>(RectPlacement icon, string key)
        {
            SetGameModeText(icon.Caption(), key);
            icon.SceneObject.SetActive(events.Any(info => info is TEvent));
        }
    }

    /// <summary>
    /// The cast holds because the constructor accepts only a CareerInfo and passes it to the base.
    /// </summary>
    private CareerInfo Career => (CareerInfo)EventInfo;

    public static Sprite LoadChampionshipAward(string name) => Awards.LoadBelt(name);

    public void SetGameModeText(UiText text, string key) => Set(text, GameModeSelect.LogoOf(key));

    public override Sprite GetAwardIcon(int place) =>
        Career.IsChampionship ? LoadChampionshipAward(Awards.BeltName(Career, place)) : base.GetAwardIcon(place);

    public override void SetAwardLevel(int place)
    {
        // Runs first, so that the colour and the placing below have the last word.
        base.SetAwardLevel(place);
        if (!Career.IsChampionship)
        {
            UI.AwardIcon.Rect.AffixToAndFill(UI.TrophyHolder);
            return;
        }
        UI.AwardIcon.Color = Color.White; // belts have their own colours
        // The template has turned the image by 57 degrees, so a belt ends up at a slant of 12.
        UI.AwardIcon.Rect.Rotate(0f, 0f, -45f);
    }

    private void ShowVenue(LevelInfo level, int index)
    {
        // Level 3 takes the icon at index 2. An id without an icon gives null here, and its venue
        // is left out.
        if (UI.venueIcons.ElementAtOrDefault(level.Id - 1) is not { } icon)
            return;
        UiImage logo = icon.GetComponent<UiImage>()!;
        logo.Sprite = Assets.Load<Sprite>(level.Logo);
        // If the logo can't be loaded, the icon stays hidden instead of showing an empty box.
        icon.SceneObject.SetActive(logo.Sprite != null);
        // The row follows the order of its children, so this turns the order of the ids into that
        // of the visits.
        icon.SiblingIndex = index;
    }
}
