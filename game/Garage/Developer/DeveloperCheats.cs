/*
 * Draws developer buttons that change the player's profile as soon as one is pressed. The garage
 * calls the Declare methods each time it draws the overlay, and a button's branch runs only in the
 * pass that sees its press. Cash goes through ChangeCash, career wins through the local Win, and
 * championship results through NextChampionshipEvent. These three save what they changed.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>The entries of the garage's developer menu that hand out money and progress.</summary>
internal sealed class DeveloperCheats(IDatabase database, AnalyticsService analytics)
{
    private const int LastPlace = 12;

    private Profile Profile => database.Profile;

    public void DeclareGifts()
    {
        if (QUI.Button("Unlock All Levels"))
            foreach (LevelInfo level in Info.ByType<LevelInfo>())
                Profile.AddLevelUnlock(level, LevelUnlockPassData.UnlockMethod.Playing);
        if (QUI.Button("Own all but first Decal"))
            foreach (DecalInfo decal in Info.ByType<DecalInfo>().Where(decal => decal.Id != 1))
                Profile.AddDecal(new DecalData(decal));
        if (QUI.Button("Add 100k Cash"))
            ChangeCash(100_000);
        if (QUI.Button("Add 1 Billion Cash"))
            ChangeCash(1_000_000_000);
        // Adds the difference to 1000, which is negative for a richer player: 1500 gives -500.
        if (QUI.Button("Set Cash 1k"))
            ChangeCash(1000 - Profile.Cash);
    }

    /// <returns>Whether careers have been won in this frame.</returns>
    public bool DeclareCareerWins()
    {
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        // Runs on every drawing, pressed or not, and throws if there are no careers at all.
        int highest = careers.Max(career => career.Level);
        bool hasWon = false;
        if (QUI.Button("Complete all non championship career stages"))
            Win(careers.Where(career => !career.IsChampionship), Profile.CareerLevel);
        // If the highest level is 5, the careers up to level 4 are won and the career level
        // becomes 4.
        if (QUI.Button("Unlock  career mode to world championship"))
            Win(careers.Where(career => career.Level < highest), highest - 1);
        if (QUI.Button("Unlock all career mode"))
            Win(careers, Math.Max(0, highest));
        return hasWon;

        // Sets hasWon, through which the garage learns that its career belts need refreshing.
        void Win(IEnumerable<CareerInfo> won, int careerLevel)
        {
            foreach (CareerInfo career in won)
                Profile.HighScores.Submit(career, score: 5, rank: 0, won: true);
            Profile.CareerLevel = careerLevel;
            database.SaveHighscoresAndStatistics();
            hasWon = true;
        }
    }

    public void DeclareChampionship()
    {
        if (Profile.CurrentCareer is not { } career)
            return;
        // With 5 events and the current index 1, this is 3: events 1 to 3 are submitted and the
        // last one, index 4, is left to play. At the last event it is 0, so skipping does nothing.
        int count = career.Info.Events.Length,
            eventsBeforeLast = count - 1 - career.CurrentEventIndex;
        if (
            eventsBeforeLast > 0
            && QUI.Button($"Next Championship Event (Lose) {career.CurrentEventIndex + 1} / {count}")
        )
            NextChampionshipEvent(playerWon: false, LastPlace);
        if (QUI.Button("Last Championship Event (Lose)"))
            SkipToLast(playerWon: false, LastPlace);
        if (QUI.Button("Last Championship Event (1st)"))
            SkipToLast(playerWon: true, 0);
        if (QUI.Button("Last Championship Event (2nd)"))
            SkipToLast(playerWon: true, 1);
        if (QUI.Button("Last Championship Event (3rd)"))
            SkipToLast(playerWon: true, 2);
        if (!QUI.Button("Clear Championship"))
            return;
        // Reported while the profile still holds the career; only then is it cleared and saved.
        analytics.RaiseCareerCompletion(Profile, PlayerIn(career), champReward: 0, willUnlockNext: false);
        Profile.CurrentCareer = null;
        database.SaveProfile();

        void SkipToLast(bool playerWon, int rank)
        {
            for (int i = 0; i < eventsBeforeLast; i++)
                NextChampionshipEvent(playerWon, rank);
        }
    }

    /// <summary>Submits made-up results for the career's next event.</summary>
    /// <param name="rank">How many opponents come in before the player.</param>
    public void NextChampionshipEvent(bool playerWon, int rank)
    {
        // There must be a current career, and its current event must have a leaderboard, or the
        // cast below throws.
        CareerData career = Profile.CurrentCareer!;
        PlayerCompetitorData player = PlayerIn(career);
        CompetitorData[] field = career.GetCompetitors(player);
        LeaderboardInfo board = ((EventInfo.ILeaderboard)career.GetCurrentEvent()).GetLeaderboardInfo();
        // Sorted from the best score down. The sort is stable, so competitors with equal scores
        // keep their order in the field.
        career.Submit(
            field
                .Select((competitor, place) => new FreestyleScore(competitor, ScoreOf(competitor, place), board))
                .OrderByDescending(score => score.Score)
        );
        database.Save(career);

        // With playerWon, a field of 12 and rank 2, the first two places score 10012 and 10011, a
        // player further back 1000 and the rest 0. Without playerWon the player is scored by place
        // like everyone else.
        int ScoreOf(CompetitorData competitor, int place) =>
            playerWon && competitor == player ? 1000
            : place < rank ? field.Length - place + 10000
            : 0;
    }

    /// <summary>
    /// Throws if the truck the career was started with is no longer in the profile.
    /// </summary>
    private PlayerCompetitorData PlayerIn(CareerData career) =>
        new(Profile.Trucks.First(truck => truck.TruckID == career.PlayerTruckID), 0);

    private void ChangeCash(long amount)
    {
        for (long left = amount, step; left != 0; left -= step)
        {
            // Cash is made from an int, so larger amounts go in steps: 3,000,000,000 becomes
            // 2,147,483,647 and then 852,516,353. An amount of 0 skips the loop.
            step = Math.Clamp(left, -int.MaxValue, int.MaxValue);
            Profile.AddCash((Cash)(int)step);
        }
        database.SaveProfile();
    }
}
