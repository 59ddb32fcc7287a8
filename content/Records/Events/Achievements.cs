/*
 * Lists the achievements as records, built by one helper from an id and a name. The list is made
 * anew on each access to Records, so callers get fresh objects each time.
 */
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
            Achievement(11, "all_decals_owned"),
            Achievement(12, "the_journey_begins"),
            Achievement(13, "training_wheels"),
            Achievement(14, "seasoned_driver"),
            Achievement(15, "full_house"),
            Achievement(16, "big_spender"),
            Achievement(17, "splash_the_cash"),
            Achievement(18, "take_me_to_your_dealer"),
            Achievement(19, "pro_workspace"),
            Achievement(20, "big_rig"),
            Achievement(21, "decked_out"),
            Achievement(22, "shipment_expert"),
            Achievement(23, "the_underdog"),
            Achievement(24, "low_rider"),
            Achievement(25, "no_fear"),
            Achievement(26, "the_backwards_man"),
            Achievement(27, "shattered_dreams"),
            Achievement(28, "traffic_management"),
            Achievement(29, "mud_party"),
            Achievement(30, "wrecking_crew"),
            Achievement(31, "ultimate_bogger"),
            Achievement(32, "sunday_driver"),
            Achievement(33, "big_air"),
            Achievement(34, "braap_braaap"),
        ];

    /// <summary>
    /// The one name serves three purposes: with a prefix as the record's key, and unchanged as the
    /// achievement's code and as its id on the default platform. Achievement(33, "big_air") gets
    /// the key "achievement_big_air" and the code "big_air". Renaming one therefore changes all
    /// three together. Nothing here checks for duplicates, so a new entry needs an id and a name
    /// that are not yet in the list.
    /// </summary>
    private static AchievementInfo Achievement(int id, string name) =>
        new()
        {
            Id = id,
            Key = "achievement_" + name,
            AchievementCode = name,
            PlatformIds = new(new() { ["default"] = name }),
        };
}
