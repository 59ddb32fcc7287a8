/*
 * Lists the loading screen tips as records. Each line gives an id, a name and the situations the
 * tip suits, and the helper derives the text key and the picture from these. The pictures come
 * from the list of venues, which is read whenever Records is enumerated.
 */
using System.Collections.Generic;
using FOZ.Content.Levels;

namespace FOZ.Content.Records;

/// <summary>Tips for loading screens, each in front of the picture of a venue.</summary>
internal sealed class Tips : IRecordTable
{
    /// <summary>
    /// Ids may have gaps, as 7 shows, but must not repeat. Criteria are joined with | where a tip
    /// suits more than one situation.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            Tip(1, "land_flat", TipCriteria.Freestyle | TipCriteria.Jumping),
            Tip(2, "combo", TipCriteria.Freestyle),
            Tip(3, "wheelie", TipCriteria.Freestyle),
            Tip(4, "soft_tyres", TipCriteria.MudBogging),
            Tip(5, "momentum", TipCriteria.MudBogging),
            Tip(6, "start_light", TipCriteria.Drag | TipCriteria.QuarterMile),
            Tip(8, "career_points", TipCriteria.Career),
            Tip(9, "repair", TipCriteria.General | TipCriteria.Garage),
            Tip(10, "setup", TipCriteria.General | TipCriteria.Garage),
            Tip(11, "crates", TipCriteria.General | TipCriteria.Garage),
            Tip(12, "air", TipCriteria.Freestyle | TipCriteria.Jumping),
            Tip(13, "backflip", TipCriteria.Freestyle | TipCriteria.Jumping),
            Tip(14, "donut", TipCriteria.Freestyle),
            Tip(15, "smash", TipCriteria.Freestyle | TipCriteria.Smash),
            Tip(16, "car_wash", TipCriteria.Freestyle),
            Tip(17, "slap_wheelie", TipCriteria.Freestyle),
            Tip(18, "drift", TipCriteria.Freestyle),
            Tip(19, "gates", TipCriteria.MudBogging),
            Tip(20, "poles", TipCriteria.MudBogging),
            Tip(21, "mud_tyres", TipCriteria.MudBogging | TipCriteria.QuarterMile | TipCriteria.Garage),
            Tip(22, "false_start", TipCriteria.Drag | TipCriteria.QuarterMile),
            Tip(23, "shortcut", TipCriteria.Drag),
            Tip(24, "brake_early", TipCriteria.Drag),
            Tip(25, "qualify", TipCriteria.Drag | TipCriteria.QuarterMile),
            Tip(26, "respawn", TipCriteria.General),
            Tip(27, "practice", TipCriteria.General),
            Tip(28, "wheels_off", TipCriteria.General),
            Tip(29, "tools", TipCriteria.General | TipCriteria.Garage),
            Tip(30, "stages", TipCriteria.General | TipCriteria.Garage),
            Tip(31, "boost", TipCriteria.General | TipCriteria.Garage),
            Tip(32, "yard", TipCriteria.General | TipCriteria.Garage),
            Tip(33, "offers", TipCriteria.Garage),
            Tip(34, "venues", TipCriteria.General),
            Tip(35, "same_truck", TipCriteria.Career),
            Tip(36, "podium", TipCriteria.Career),
        ];

    /// <summary>
    /// The id also picks the picture: the remainder wraps round the list of venues, so neighbouring
    /// ids get neighbouring venues. With a list of 8, tip 10 would show the venue at index 2, and
    /// tip 8 the first. A new id therefore changes a tip's picture, and a longer or reordered list
    /// of venues changes those of many tips. The list must not be empty, or the remainder fails
    /// with a division by zero.
    /// </summary>
    private static TipInfo Tip(int id, string name, TipCriteria criteria) =>
        new()
        {
            Id = id,
            Key = "tip_" + name,
            LanguageKey = "tip_" + name,
            ImageSource = AllVenues.List[id % AllVenues.List.Count].Image,
            Criteria = criteria,
        };
}
