/*
 * Names the game's sounds and voice lines as compile-time constants, so that code playing one
 * refers to a member instead of repeating a string. Only the string goes into the calling code: a
 * member can be renamed freely, but its value has to keep matching the name in the sound library.
 * Some members share one value, where different occasions use the same sound.
 */
namespace FOZ;

public static class GameAudio
{
    /// <summary>Sounds by the names that the sound library knows them by.</summary>
    public static class Clips
    {
        public const string Applause = "Applause";
        public const string Applause2D = "Applause2D";
        public const string Arrow = "arrow";
        /// <summary>
        /// Back and Cancel hold the same string, so giving one its own sound means giving it its
        /// own value. Being equal, they can't both be case labels of one switch.
        /// </summary>
        public const string Back = "Back-Cancel";
        public const string Cancel = "Back-Cancel";
        public const string Backfire = "backfire";
        public const string Blast = "blast";
        public const string BonusTimeStarted = "BonusTimeStarted";
        public const string Brakes = "brakes";
        public const string CaravanSmash = "caravan_smash";
        public const string CashTicker = "CashTicker";
        /// <summary>
        /// Confirm, Done and Ok are equal too: from the string alone nobody can tell which was
        /// meant.
        /// </summary>
        public const string Confirm = "Confirm-Done-Ok";
        public const string Done = "Confirm-Done-Ok";
        public const string Ok = "Confirm-Done-Ok";
        public const string Countdown = "Countdown";
        public const string Crash = "crash";
        public const string Crowd = "crowd";
        /// <summary>
        /// Member and value differ here: LVL_GARAGE_VO_1 holds "Intro_1". A further line joins the
        /// sequence only once it is also added to LVL_GARAGE_VOs.
        /// </summary>
        public const string LVL_GARAGE_VO_1 = "Intro_1";
        public const string LVL_GARAGE_VO_2 = "Intro_2";
        public const string LVL_GARAGE_VO_3 = "Intro_3";
        public const string LVL_GARAGE_VO_4 = "Intro_4";
        public const string LVL_GARAGE_VO_5 = "Intro_5";
        public const string LVL_VENUE1_VO = "LVL_VENUE1_VO";
        public const string LVL_VENUE8_VO = "LVL_VENUE8_VO";
        public const string LVL_VENUE7_VO = "LVL_VENUE7_VO";
        public const string LVL_VENUE6_VO = "LVL_VENUE6_VO";
        public const string LVL_VENUE5_VO = "LVL_VENUE5_VO";
        public const string LVL_VENUE4_VO = "LVL_VENUE4_VO";
        public const string LVL_VENUE3_VO = "LVL_VENUE3_VO";
        public const string LVL_VENUE2_VO = "LVL_VENUE2_VO";
        public const string PickACrateExplosion = "PickACrateExplosion";
        public const string Scrape = "scrape";
        public const string Select = "Select";
        public const string StandardWin = "StandardWin";
        public const string StartHorn = "StartHorn";
        public const string StartLamp = "StartLamp";
        public const string Bogged = "Stuck_in_mud";
        public const string Upgrade = "Upgrade";
        public const string Win = "Win";
        public const string TrophyImpact = "TrophyImpact";

        /// <summary>The voice's words on the first visit to the garage, in order.</summary>
        public static readonly string[] LVL_GARAGE_VOs =
        [
            LVL_GARAGE_VO_1,
            LVL_GARAGE_VO_2,
            LVL_GARAGE_VO_3,
            LVL_GARAGE_VO_4,
            LVL_GARAGE_VO_5,
        ];
    }
}
