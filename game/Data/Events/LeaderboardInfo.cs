using System.Globalization;
using JUXFramework;

namespace FOZ;

/// <summary>A platform's leaderboard, which takes whole numbers only.</summary>
public class LeaderboardInfo : Info
{
    private static readonly PerPlatform<int> timeScoreMultiplier = new(
        Value: 1,
        GooglePlay: 1000,
        AppleAppStore: 100,
        PS4: 0,
        Steam: 1000
    );
    private static readonly PerPlatform<int> pointScoreMultiplier = new(
        Value: 1,
        GooglePlay: 0,
        AppleAppStore: 0,
        PS4: 0,
        Steam: 0
    );

    public PerPlatform<string>? PlatformId { get; internal set; }

    /// <summary>Whether the scores are times in seconds rather than points.</summary>
    public bool IsTimeScore { get; internal set; }

    /// <summary>The factor that turns an event's score into that of the leaderboard.</summary>
    public int ScoreMultiplier => IsTimeScore ? timeScoreMultiplier : pointScoreMultiplier;

    /// <summary>Formats a score as the events themselves show it.</summary>
    /// <param name="score">As the leaderboard has it.</param>
    public string FormatScore(long score) =>
        IsTimeScore
            ? ((float)score / ScoreMultiplier).ToFormattedTime()
            : ((int)((float)score / ScoreMultiplier)).ToString("N0", CultureInfo.CurrentCulture);

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WritePlatformTexts(PlatformId);
        writer.WriteBool(IsTimeScore);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        PlatformId = reader.ReadPlatformTexts();
        IsTimeScore = reader.ReadBool();
    }
}
