using FOZ.Phases;

namespace FOZ;

/// <summary>A single event that is raced in pairs.</summary>
public abstract class GameModeDragBase<T> : GameModeEvent<T>
    where T : DragEventBaseInfo
{
    /// <summary>Seconds that a race may take in which nobody's own clock runs out.</summary>
    public const float DRAG_TIMEOUT = 150f;

    protected CompetitorData[] competitors;

    protected GameModeDragBase(T eventInfo, DifficultyCalculator difficulty, bool skipIntro, int? fieldSeed = null)
        : base(eventInfo, difficulty, skipIntro, fieldSeed)
    {
        var field = new Competitors(difficulty, FieldSeed) { PlayerName = player?.Name };
        competitors = [.. field.Next(GameModuleDrag.QUALIFIER_COMPETITOR_COUNT - 1)];
    }

    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.Drag);

    protected override void OnCompletedEvent(Event.EventData data) => ExitEvent(GarageLoadMode.Repairs, data.TruckWear);
}
