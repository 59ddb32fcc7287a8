using System;
using System.Collections.Generic;
using System.Globalization;
using System.Runtime.CompilerServices;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;
using static JUXFramework.Debugging;

namespace FOZ;

/// <summary>
/// The player's profile, with the rules for everything that the player owns. A change stays in memory until the
/// <see cref="IDatabase"/> is told to save it, and raises no event. Each load of the saves makes a new profile, so ask
/// for it rather than keep it. Times are UTC.
/// </summary>
public partial class Profile : IRewardData, ISaveable<ProfileData>, IWallet, ISubscriptionStatus
{
    private readonly ProfileData profile;
    private CrateCollection _crates;
    private TruckCollection _trucks;
    private Statistics _statistics;
    private HighscoreData _highScores;
    private CareerData? _career;

    public Profile(
        ProfileData profileData,
        IEnumerable<Truck?> trucks,
        Statistics statistics,
        HighscoreData highscores,
        CareerData? currentCareer
    )
    {
        ArgumentNullException.ThrowIfNull(trucks);
        ArgumentNullException.ThrowIfNull(profileData);
        ArgumentNullException.ThrowIfNull(statistics);
        ArgumentNullException.ThrowIfNull(highscores);
        profile = profileData;
        _statistics = statistics;
        _highScores = highscores;
        _career = currentCareer;
        _trucks = new TruckCollection(profileData, trucks);
        _crates = new CrateCollection(profileData);
        CashPrevious = profileData.Cash;
        CashDateTime = DateTime.UtcNow;
    }

    public long ProfileID => profile.ProfileID;
    public string? Name
    {
        get => profile.Name;
        set => profile.Name = value;
    }
    public bool StartedTutorial
    {
        get => profile.StartedTutorial;
        set => profile.StartedTutorial = value;
    }
    public bool HasRegisteredEmail
    {
        get => profile.HasRegisteredEmail;
        set => profile.HasRegisteredEmail = value;
    }

    // These three last for the session only.
    public bool TutorialInProgress { get; set; }
    public bool TutorialRaceComplete { get; set; }
    public bool IsSubbed { get; set; }

    public CrateCollection Crates
    {
        get => _crates;
        set => _crates = Given(value);
    }
    public TruckCollection Trucks
    {
        get => _trucks;
        set => _trucks = Given(value);
    }
    public Statistics Statistics
    {
        get => _statistics;
        set => _statistics = Given(value);
    }
    public HighscoreData HighScores
    {
        get => _highScores;
        set => _highScores = Given(value);
    }

    public DateTime LastLoginTime => profile.LastLoginTime;

    /// <summary>The time it had before becomes <see cref="LastLoginTime"/>.</summary>
    public DateTime CurrentLoginTime
    {
        get => profile.CurrentLoginTime;
        set
        {
            if (value < profile.CurrentLoginTime)
                EngineLog.Warning(
                    string.Format(
                        CultureInfo.InvariantCulture,
                        "[{0}] Setting CurrentLoginTime to an earlier DateTime than the currently "
                            + "set value. Current Value: {1} | New Value: {2}. Was this intentional?",
                        GetDebugInfo(),
                        profile.CurrentLoginTime,
                        value
                    )
                );
            profile.LastLoginTime = profile.CurrentLoginTime;
            profile.CurrentLoginTime = value;
        }
    }

    // Where the screens were left. Content may have changed since, so these must be clamped before they index a list.
    public int LastEventTypeIndex
    {
        get => profile.LastEventTypeIndex;
        set => profile.LastEventTypeIndex = value;
    }
    public int LastCareerIndex
    {
        get => profile.LastCareerIndex;
        set => profile.LastCareerIndex = value;
    }
    public int LastLevelIndex
    {
        get => profile.LastLevelIndex;
        set => profile.LastLevelIndex = value;
    }
    public int LastDecalIndex
    {
        get => profile.LastDecalIndex;
        set => profile.LastDecalIndex = value;
    }
    public int LastAdjustmentIndex
    {
        get => profile.LastAdjustmentIndex;
        set => profile.LastAdjustmentIndex = value;
    }
    public int LastPanelIndex
    {
        get => profile.LastPanelIndex;
        set => profile.LastPanelIndex = value;
    }
    public int LastPartIndex
    {
        get => profile.LastPartIndex;
        set => profile.LastPartIndex = value;
    }
    public int LastUpgradeCategoryIndex
    {
        get => profile.LastUpgradeCategoryIndex;
        set => profile.LastUpgradeCategoryIndex = value;
    }
    public int LastPaintableIndex
    {
        get => profile.LastPaintableIndex;
        set => profile.LastPaintableIndex = value;
    }
    public VehicleCameraMode CameraMode
    {
        get => profile.CameraMode;
        set => profile.CameraMode = value;
    }

    /// <summary>
    /// The column at which each folder of decals was left, by the folder's name. The dictionary is to be changed in
    /// place.
    /// </summary>
    public Dictionary<string, int> LastDecalFolderIndex => profile.LastDecalFolderIndex ??= [];

    public float GetPlayTimeForPeriod(DateTime startDate) => Statistics.GetPlayTimeForPeriod(startDate);

    IEnumerable<ProfileData> ISaveable<ProfileData>.GetData() => [profile];

    private static T Given<T>(T? value, [CallerMemberName] string property = "")
        where T : class =>
        value ?? throw new ArgumentNullException(nameof(value), $"{property} property cannot be set to null");

    /// <summary>For members that a damaged record may lack.</summary>
    private static T Present<T>(T? member, [CallerArgumentExpression(nameof(member))] string expression = "")
        where T : class =>
        member ?? throw new InvalidNullObjectStateException(expression[(expression.LastIndexOf('.') + 1)..]);
}
