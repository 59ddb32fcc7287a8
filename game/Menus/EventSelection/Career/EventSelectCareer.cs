/*
 * Runs the phase between two career events. The constructor makes a CareerEventSelect for the
 * current event and fills it from the career data, with Standings turning the sorted scores into
 * table rows. The phase then listens to that screen, and the object given to End tells what comes
 * next: LevelSelect carries the career, Back carries nothing. The screen belongs to this phase,
 * which destroys it in OnDestroy.
 */
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;
using Browser = FOZ.EventSelect<FOZ.CareerEventSelectUI>;

namespace FOZ.Phases;

/// <summary>
/// Shows the next event of the career. Ends with <see cref="LevelSelect"/> when the player goes on, or with
/// <see cref="Back"/>.
/// </summary>
public class EventSelectCareer : GaragePhase, Browser.IListener
{
    private readonly CareerData careerData;
    private readonly CareerEventSelect eventSelect;

    public EventSelectCareer(CareerData careerData, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.careerData = careerData;
        // The index counts from 0: index 1 in a career of 5 events shows as 2 of 5.
        eventSelect = new CareerEventSelect(careerData.CurrentEventIndex + 1, careerData.Info.Events.Length, this);
        eventSelect.SetActive(true);
        eventSelect.Lock(false);
        eventSelect.SetEventImages(careerData.GetCurrentEvent().GetLevelInfo());
        eventSelect.SetKind(careerData.GetCurrentEvent());
        eventSelect.EnableSelect(true);
        eventSelect.ShowCareerInformation(Standings());
        eventSelect.SetTotalEarnings(careerData.TotalEarnedCash);
    }

    public override void OnShow() => eventSelect.SetActive(true);

    public override void OnHide() => eventSelect.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        eventSelect.Destroy();
    }

    /// <summary>
    /// Implemented explicitly, because the nested class Back already takes that name.
    /// </summary>
    Task Browser.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    /// <summary>
    /// Left and Right do nothing, since the career fixes the venue and the screen hides its arrows.
    /// </summary>
    void Browser.IListener.Left() { }

    void Browser.IListener.Right() { }

    void Browser.IListener.Select() => End(new LevelSelect(careerData));

    private CareerScore[] Standings()
    {
        // First throws when no truck has the career's ID, so the player must still own that truck.
        // EventTypeCareer.TakeUp checks this before it resumes a career.
        var player = new PlayerCompetitorData(
            profile.Trucks.First(truck => truck.TruckID == careerData.PlayerTruckID),
            0
        );
        // The same player object goes into the competitors and is compared with each row, which
        // marks the player's own. The cast drops any fraction of a score, so 12.9 becomes 12.
        return
        [
            .. careerData
                .GetSortedScores(careerData.GetCompetitors(player))
                .Select(row => new CareerScore(row.Competitor.Name, (int)row.Score, row.Competitor.Equals(player))),
        ];
    }

    public sealed class Back : PhaseData;

    public sealed class LevelSelect(CareerData info) : PhaseData
    {
        public readonly CareerData Info = info;
    }
}
