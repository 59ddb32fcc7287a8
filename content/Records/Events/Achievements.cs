using System.Collections.Generic;

namespace FOZ.Content.Records;

internal sealed class Achievements : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        Achievement(1, "well_travelled"),
        Achievement(2, "pro_snorkeler"),
        Achievement(3, "wreckless"),
        Achievement(4, "twisted_metal"),
        Achievement(5, "photo_finish"),
        Achievement(6, "master_elite_stickerer"),
        Achievement(7, "ive_got_tools"),
        Achievement(8, "grease_monkey"),
        Achievement(9, "drag_master"),
        Achievement(10, "complete_freestyle_without_mud"),
        Achievement(11, "all_folder_decals_owned"),
    ];

    private static AchievementInfo Achievement(int id, string name) =>
        new() { Id = id, Key = "achievement_" + name, AchievementCode = name, PlatformIds = new(new() { ["default"] = name }) };
}
