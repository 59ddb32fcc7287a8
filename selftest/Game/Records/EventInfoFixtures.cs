/*
 * Fills sample records for the tests inherited from SerializationTests_Info, one concrete fixture
 * for each record class. PopulateTestData runs down the class chain: each override calls its base
 * first and then sets the members of its own level, so a drag event passes through the general,
 * event, race and drag levels. Members are set either directly or through the inherited Draw,
 * which takes their names as strings.
 */
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The content records of events and what belongs to them. Each level fills the members that its record class declares.

public abstract class SerializationTests_EventInfo<T> : SerializationTests_Info<T>
    where T : EventInfo, new()
{
    /// <summary>
    /// An override further down that leaves out the base call would lose these three members along
    /// with those of SerializationTests_Info.
    /// </summary>
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        data.Name = "Mabel";
        data.DifficultyModifier = 3.986201f;
        // Unsorted, with 9 twice and a zero inside, so the sample also covers order, repeats and
        // zero.
        data.EventRewards = [1, 9, 83, 22, 147, 9, 0, 2];
    }
}

/// <summary>
/// Shared by the fixtures whose records derive from RaceEventInfo. Other events with a level and a
/// scene set those members themselves.
/// </summary>
public abstract class SerializationTests_RaceEventInfo<T> : SerializationTests_EventInfo<T>
    where T : RaceEventInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // The compiler does not check these names, so renaming a member of the record means
        // changing its string here as well.
        Draw(data, "MinTargetTime", "MaxTargetTime", "SplitCount", "Duration", "MinAITruckPrice", "MaxAITruckPrice");
        // The three texts differ, so a mix-up between these members would change the record.
        data.Level = "alkjbsdlfjba";
        data.Leaderboard = "qibkbqsd";
        data.Scene = "qijnwerbnqljkwre";
    }
}

public abstract class SerializationTests_DragEventBaseInfo<T> : SerializationTests_RaceEventInfo<T>
    where T : DragEventBaseInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // This form of Draw takes two numbers ahead of the names, and all names in one call share
        // them. The first number changes from call to call here, while the second stays 1000.
        Draw(data, 8, 1000, "MaximumTrackSkip");
        Draw(data, 4, 1000, "SkipPenaltyMultiplier");
        Draw(data, 10, 1000, "MaxTrackSkipGraceDistance", "MaxOffTrackDistance");
        Draw(data, 2, 1000, "OffTrackPenaltyMultiplier", "TrackWidthBuffer");
        Draw(data, 13, 1000, "AverageSpeed");
    }
}

/// <summary>
/// Has no override, so the record holds only what the base levels fill. A member added to
/// DragEventInfo itself would need one.
/// </summary>
[TestFixture]
public sealed class SerializationTests_DragEventInfo : SerializationTests_DragEventBaseInfo<DragEventInfo>;

/// <summary>
/// Filled in the same way as DragEventInfo, and kept apart so that the inherited tests run on this
/// class too.
/// </summary>
[TestFixture]
public sealed class SerializationTests_QuarterMileEventInfo
    : SerializationTests_DragEventBaseInfo<QuarterMileEventInfo>;

[TestFixture]
public sealed class SerializationTests_CareerInfo : SerializationTests_EventInfo<CareerInfo>
{
    protected override void PopulateTestData(CareerInfo data)
    {
        base.PopulateTestData(data);
        data.Events = ["a", "b"];
        // True differs from the default of a bool, so a flag that got lost would show.
        data.IsChampionship = true;
        data.FirstPlacePath = "aakhsd";
        data.SecondPlacePath = "lugblkhasd";
        data.ThirdPlacePath = "asbq";
        data.NoPlacePath = "alkjsbdfkjabsdkf";
        // A number here, while the events with a scene hold a text in their Level.
        data.Level = 19;
        data.SponsorDivision = 23;
    }
}

/// <summary>
/// Builds on the event level and not on the race level, so Level, Leaderboard and Scene are set
/// here again.
/// </summary>
[TestFixture]
public sealed class SerializationTests_FreestyleEventInfo : SerializationTests_EventInfo<FreestyleEventInfo>
{
    protected override void PopulateTestData(FreestyleEventInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "Duration", "BaseMinScore", "BaseMaxScore");
        data.Level = "afhskfh;qw";
        data.Leaderboard = "q;uwiehrbsdf";
        data.Scene = "khuvbasd";
    }
}

[TestFixture]
public sealed class SerializationTests_MudBoggingEventInfo : SerializationTests_EventInfo<MudBoggingEventInfo>
{
    protected override void PopulateTestData(MudBoggingEventInfo data)
    {
        base.PopulateTestData(data);
        data.Level = "lqibsdfjbasd";
        data.Leaderboard = "jbasdkfjb";
        data.Scene = "qhjwberkbasdf";
        // Many of these names also occur at the drag level, but this record does not derive from
        // it. They are listed again here, and drawn without the two numbers used there.
        Draw(
            data,
            "TrackLength",
            "Duration",
            "MinTargetTime",
            "MaxTargetTime",
            "MaxStuckTime",
            "BaseMaxScore",
            "BaseMinScore",
            "PoleDistanceModifier",
            "MaximumTrackSkip",
            "SkipPenaltyMultiplier",
            "MaxTrackSkipGraceDistance",
            "MaxOffTrackDistance",
            "OffTrackPenaltyMultiplier",
            "AverageSpeed",
            "TrackWidthBuffer"
        );
    }
}

/// <summary>
/// Unlike the other events with a scene, this one sets no Leaderboard.
/// </summary>
[TestFixture]
public sealed class SerializationTests_PracticeEventInfo : SerializationTests_EventInfo<PracticeEventInfo>
{
    protected override void PopulateTestData(PracticeEventInfo data)
    {
        base.PopulateTestData(data);
        data.Level = "jbqjfd";
        data.Scene = "tasjbd";
        Draw(data, "Duration");
    }
}

/// <summary>
/// Derives straight from the general level, so the name, difficulty and rewards of events play no
/// part.
/// </summary>
[TestFixture]
public sealed class SerializationTests_AchievementInfo : SerializationTests_Info<AchievementInfo>
{
    protected override void PopulateTestData(AchievementInfo data)
    {
        base.PopulateTestData(data);
        data.AchievementCode = "rdnisomvidoz";
        // Two entries with different keys and values, so losing one or swapping their values would
        // change the record.
        data.PlatformIds = new PerPlatform<string>(new() { ["key1"] = "val1", ["key2"] = "val2" });
    }
}

[TestFixture]
public sealed class SerializationTests_DriverInfo : SerializationTests_Info<DriverInfo>
{
    protected override void PopulateTestData(DriverInfo data)
    {
        base.PopulateTestData(data);
        data.PrefabPath = "liabwfb_Askbdhv";
    }
}

[TestFixture]
public sealed class SerializationTests_DriverTraitInfo : SerializationTests_Info<DriverTraitInfo>
{
    protected override void PopulateTestData(DriverTraitInfo data)
    {
        base.PopulateTestData(data);
        // All 16 members share the pair 5 and 1000. As they are named by strings, a new member of
        // the record stays unset until it is added here.
        Draw(
            data,
            5,
            1000,
            "LookAheadModifier",
            "DriftMinModifier",
            "DriftMaxModifier",
            "CorneringThrottleModifier",
            "DriftVsAlignmentModifier",
            "TrackWidthModifier",
            "MaximumUpsideDownTime",
            "MaximumStuckTimeReverse",
            "MaximumStuckTimeRespawn",
            "MaximumStuckTimeWall",
            "StuckVelocityReverse",
            "StuckVelocityRespawn",
            "MaxBadJumpAngleDot",
            "FullThrottleMinDot",
            "SharpCornerMinDot",
            "SlightCornerMinDot"
        );
    }
}

[TestFixture]
public sealed class SerializationTests_LeaderboardInfo : SerializationTests_Info<LeaderboardInfo>
{
    protected override void PopulateTestData(LeaderboardInfo data)
    {
        base.PopulateTestData(data);
        // The second value starts with a comma and holds another, which a format that splits on
        // commas would have to keep whole.
        data.PlatformId = new PerPlatform<string>(new() { ["ashbdf"] = "lizjhbxf", ["qhwbver"] = ",alj,d" });
        data.IsTimeScore = true;
    }
}

/// <summary>
/// A content record of its own, not an event, so it sets Name itself.
/// </summary>
[TestFixture]
public sealed class SerializationTests_LevelInfo : SerializationTests_Info<LevelInfo>
{
    protected override void PopulateTestData(LevelInfo data)
    {
        base.PopulateTestData(data);
        data.Name = "abqwer";
        data.Logo = "uasbdcvxz";
        data.Image = "hasdlfjqlwjef";
        data.VoiceOver = "klabsdf";
        Draw(data, "LevelSelectLogoScale", "LevelSelectLogoOffset", "StandingsRewardLogoScale");
    }
}

[TestFixture]
public sealed class SerializationTests_TipInfo : SerializationTests_Info<TipInfo>
{
    protected override void PopulateTestData(TipInfo data)
    {
        base.PopulateTestData(data);
        data.LanguageKey = "lujhbqwjebr";
        data.ImageSource = "poasodikqbwf";
        // An enum member, so this record covers an enum beside its two texts.
        data.Criteria = TipCriteria.Career;
    }
}
