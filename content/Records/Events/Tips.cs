using System.Collections.Generic;
using FOZ.Content.Levels;

namespace FOZ.Content.Records;

/// <summary>Tips for loading screens, each before the picture of a venue.</summary>
internal sealed class Tips : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        Tip(1, "land_flat", TipCriteria.Freestyle | TipCriteria.Jumping),
        Tip(2, "combo", TipCriteria.Freestyle),
        Tip(3, "wheelie", TipCriteria.Freestyle),
        Tip(4, "soft_tyres", TipCriteria.MudBogging),
        Tip(5, "momentum", TipCriteria.MudBogging),
        Tip(6, "start_light", TipCriteria.Drag | TipCriteria.QuarterMile),
        Tip(7, "shift_early", TipCriteria.Drag | TipCriteria.QuarterMile),
        Tip(8, "career_points", TipCriteria.Career),
        Tip(9, "repair", TipCriteria.General | TipCriteria.Garage),
        Tip(10, "setup", TipCriteria.General | TipCriteria.Garage),
        Tip(11, "crates", TipCriteria.IAPEnabled),
    ];

    private static TipInfo Tip(int id, string name, TipCriteria criteria) =>
        new() { Id = id, Key = "tip_" + name, LanguageKey = "tip_" + name, ImageSource = AllVenues.List[id % AllVenues.List.Count].Image, Criteria = criteria };
}
