using System;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace FOZ;

/// <summary>How good the opponents of one event are. They get better with each championship.</summary>
public class DifficultyCalculator
{
    private const float MIN_TIME_MODIFIER = 0.75f,
        MAX_TIME_MODIFIER = 1f,
        BASE_FALSE_START_CHANCE = 0.2f;
    private const int MIN_TRUCK_LEVEL = 0,
        MAX_TRUCK_LEVEL = 2,
        BASE_TRUCK_PRICE = 20000;

    // How far the points of a field may be above or below the usual, and how much longer the slowest field needs than
    // the quickest. On a strip, good and poor drivers are much closer to each other than on a course with turns.
    private const float FormSpread = 0.8f,
        SlowestField = 0.5f,
        SlowestOnStrip = 0.14f;

    // The same for careers. There rivals get quicker with each championship, while better trucks gain little on a
    // course with turns, and much on a strip. More slow days give each truck of the time its chance. On a strip the
    // rivals' own trucks have power to spare, which they use on good days.
    private const float SlowestInCareer = 0.7f,
        SlowestOnStripInCareer = 0.6f,
        QuickestOnStripInCareer = -0.22f;

    // Slower rivals would only creep. A newcomer keeps up with the first limit, and on a strip the usual truck of the
    // time beats the second.
    private const float WorstDayInCareer = 0.4f,
        SlowestStripModifierInCareer = 1.2f;

    // The smaller part of a line in the golden ratio. Its multiples never cluster, so strong and weak fields take turns.
    // With the larger one, the very second field would be stronger than usual, and out of a newcomer's reach.
    private const float GoldenStep = 0.381966f;
    private const int CareerMeetings = 1000; // more would cost the fractions above their precision

    public static DifficultyCalculator NoDifficulty => new(1f, 0);
    public static DifficultyCalculator TestDifficulty => new(1f, 0);

    /// <summary>Factors on the points and times of opponents who don't really drive.</summary>
    public float ScoreModifier { get; set; }
    public float TimeModifier { get; set; }

    public float DragFalseStartChance { get; set; }

    /// <summary>Higher is quicker off the line.</summary>
    public float DragReactionTimeModifier { get; set; }

    /// <summary>Id of the drivers' <see cref="DriverTraitInfo"/>.</summary>
    public int TraitsID { get; set; }
    public int DifficultyScale { get; set; }

    /// <summary>The stage and the cash that their trucks are generated with.</summary>
    public int AITruckLevel { get; set; }
    public int MinAITruckPrice { get; set; }
    public int MaxAITruckPrice { get; set; }

    /// <param name="championshipLevel">0 until the first one is won.</param>
    public DifficultyCalculator(float baseModifier, int championshipLevel)
    {
        EngineLog.Note(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Difficulty Calculator was passed level modifier {baseModifier}, championship wins {championshipLevel}"
            )
        );
        ScoreModifier = championshipLevel / 10f + baseModifier;
        TimeModifier = Math.Clamp(1f - 0.05f * championshipLevel, MIN_TIME_MODIFIER, MAX_TIME_MODIFIER);
        DragFalseStartChance = BASE_FALSE_START_CHANCE / (championshipLevel + 1);
        DragReactionTimeModifier = championshipLevel + 2;
        TraitsID = championshipLevel + 1;
        DifficultyScale = championshipLevel;
        AITruckLevel = Math.Clamp(championshipLevel, MIN_TRUCK_LEVEL, MAX_TRUCK_LEVEL);
        MinAITruckPrice = MaxAITruckPrice = BASE_TRUCK_PRICE * (championshipLevel + 1);
    }

    public DifficultyCalculator(EventInfo info, int championshipLevel)
        : this(info.DifficultyModifier, championshipLevel)
    {
        if (info is not RaceEventInfo race)
            return;
        MinAITruckPrice = race.MinAITruckPrice * (championshipLevel + 1);
        MaxAITruckPrice = race.MaxAITruckPrice * (championshipLevel + 1);
    }

    /// <summary>
    /// The difficulty of a single event. The best don't always come to a show, so a beginner wins now and then, and a
    /// perfect run doesn't always win.
    /// </summary>
    /// <param name="meeting">
    /// Counted from 0, which has the weakest field. The same meeting always has an equally strong one.
    /// </param>
    public static DifficultyCalculator ForMeeting(EventInfo info, int championshipLevel, int meeting)
    {
        var difficulty = new DifficultyCalculator(info, championshipLevel);
        difficulty.SetForm(info, meeting, isCareer: false);
        return difficulty;
    }

    /// <summary>
    /// The difficulty of one event of a career. The rivals are the same in all of them, but have good days and bad
    /// ones.
    /// </summary>
    /// <param name="round">The place of the event in the career.</param>
    /// <param name="seed">The seed of the rivals. The same ones always have the same days.</param>
    public static DifficultyCalculator ForCareer(CareerInfo career, int round, int seed)
    {
        var difficulty = new DifficultyCalculator(career, career.Level);
        difficulty.SetForm(
            (EventInfo)career.GetEventInfos().ElementAt(round),
            (int)((uint)seed % CareerMeetings) + round,
            isCareer: true
        );
        return difficulty;
    }

    private void SetForm(EventInfo info, int meeting, bool isCareer)
    {
        float strength = meeting * GoldenStep % 1f,
            weakness = 1f - strength;
        ScoreModifier *= 1f + FormSpread * (2f * strength - 1f);
        TimeModifier *=
            1f
            + info switch // most fields are quick, and few really slow
            {
                QuarterMileEventInfo when isCareer => Numbers.Lerp(
                    QuickestOnStripInCareer,
                    SlowestOnStripInCareer,
                    MathF.Pow(weakness, 2f)
                ),
                QuarterMileEventInfo => SlowestOnStrip * MathF.Pow(weakness, 3f),
                _ when isCareer => MathF.Min(SlowestInCareer * MathF.Pow(weakness, 2f), WorstDayInCareer),
                _ => SlowestField * MathF.Pow(weakness, 3f),
            };
        if (isCareer && info is QuarterMileEventInfo)
            TimeModifier = MathF.Min(TimeModifier, SlowestStripModifierInCareer);
    }
}
