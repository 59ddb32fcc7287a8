using System.Collections.Generic;
using System.Globalization;

namespace FOZ.Content.Records;

/// <summary>
/// The championships. A place among the first three in one unlocks the next, so ids have no gaps. Their events lead
/// from venue to venue in the order in which players get to know them, so each is harder than the one before it and
/// pays no less. The very last event is <see cref="Venues.Summit"/>, wherever that is held.
/// </summary>
internal sealed class Careers : IRecordTable
{
    // Players bring the truck that suits the newest of the venues. On the strip of an older one it would beat all
    // rivals, so a quarter mile is only held at the newest. The last championship has none: at its newest venue there
    // is only the summit.
    public IEnumerable<Info> Records =>
        [
            Championship(
                1,
                "Barnyard Cup",
                prize: 1000,
                "event_freestyle_venue8_single",
                "event_drag_venue8_single",
                "event_mudbogging_venue8_single"
            ),
            Championship(
                2,
                "Iron and Salt",
                prize: 1500,
                "event_drag_rizizavivod_single",
                "event_mudbogging_rizizavivod_single",
                "event_quartermile_venue2_single",
                "event_freestyle_venue2_single"
            ),
            Championship(
                3,
                "Timber Trophy",
                prize: 2200,
                "event_mudbogging_venue3_single",
                "event_drag_venue3_single",
                "event_quartermile_venue4_single",
                "event_freestyle_venue4_single"
            ),
            Championship(
                4,
                "Night Circuit",
                prize: 3500,
                "event_freestyle_venue5_single",
                "event_drag_venue5_single",
                "event_mudbogging_venue6_single",
                "event_quartermile_venue6_single",
                "event_freestyle_venue6_single"
            ),
            Championship(
                5,
                "The Big One",
                prize: 7000,
                "event_drag_venue5_single",
                "event_mudbogging_venue5_single",
                "event_mudbogging_venue6_single",
                "event_drag_venue6_single",
                Venues.Summit
            ),
        ];

    /// <param name="prize">The prize for the first place in the first round; it grows with the championship.</param>
    private static CareerInfo Championship(int id, string name, int prize, params string[] events)
    {
        string number = id.ToString(CultureInfo.InvariantCulture);
        return new()
        {
            Id = id,
            Key = "career_championship_" + number,
            Name = name,
            Events = events,
            IsChampionship = true,
            Level = id - 1,
            DifficultyModifier = Venues.RivalScale,
            EventRewards = Prizes.From(prize),
            SponsorDivision = 10,
            FirstPlacePath = $"belt{number}_first",
            SecondPlacePath = $"belt{number}_second",
            ThirdPlacePath = $"belt{number}_third",
            NoPlacePath = $"belt{number}_none",
        };
    }
}
