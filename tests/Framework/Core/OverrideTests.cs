/*
 * Checks the settings a player's game ends up with: packaged configuration and content, remote
 * values written over them, server preferences with their defaults and cache, and the quality and
 * unit settings built on top. The constructor packs two small configs that the override tests
 * change. Remote values come from the in-memory Values class, from a JSON file written by PrefsOf,
 * or from a local web server. Many checks run under several cultures, as keys, numbers and dates
 * must not depend on the language.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using FOZ.ServerOverrides;
using JUXFramework;
using JUXFramework.IoC;
using Newtonsoft.Json;
using Xunit;

namespace FOZ.UnitTests;

public sealed class OverrideTests : HeadlessTest
{
    /// <summary>
    /// Handed to the override code in place of a real server; a test fills in the keys it needs.
    /// </summary>
    private readonly Values remote = new();

    public OverrideTests()
    {
        Types.GetSubclassesOf(typeof(Config), typeof(OverrideTests).Assembly); // the first answer is kept: the two types below
        new Workshop(
            Folders.Packages,
            [
                new("Mud", bench =>
                    bench.AddData("Configs/" + typeof(MudConfig).FullName, new MudConfig { depth = 0.5f, grip = 0.8f })
                ),
                new("Dust", bench =>
                    bench.AddData("Configs/" + typeof(DustConfig).FullName, new DustConfig { density = 2f })
                ),
            ]
        ).Make();
    }

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    /// <summary>
    /// FirebaseServerPrefs reads its values from this file, so it must be written before the object
    /// is created.
    /// </summary>
    private string RemoteFile => IOPath.Combine(DataFolder, FirebaseServerPrefs.FileName);

    [Fact]
    public void RemoteValuesAreWrittenOverThePackagedOnes()
    {
        // The key is a prefix plus the type's name in lower case. The JSON holds one field, so
        // grip must keep its packaged 0.8.
        remote["config_override_mudconfig"] = "{ \"depth\": 0.9 }";
        // A blank text counts as no override and must not cause a parse error.
        remote["config_override_dustconfig"] = "  ";
        ConfigOverrides.ApplyOverrides(remote);
        Assert.Equal((0.9f, 0.8f), (Config.Get<MudConfig>().depth, Config.Get<MudConfig>().grip));
        Assert.Equal(2f, Config.Get<DustConfig>().density);
    }

    /// <summary>
    /// The three rows are text that isn't JSON, a field the type doesn't have, and a value of the
    /// wrong type.
    /// </summary>
    [Theory]
    [InlineData("mud", "Override data for config type ")]
    [InlineData("{ \"deepness\": 1 }", "An exception was thrown while trying to populate config of type ")]
    [InlineData("{ \"depth\": \"deep\" }", "An exception was thrown while trying to populate config of type ")]
    public void OneInvalidOverrideLeavesAllConfigurationUnchanged(string json, string message)
    {
        // Valid by itself, but it must not be applied as long as the other override is broken:
        // density stays at 2, not 5.
        remote["config_override_dustconfig"] = "{ \"density\": 5 }";
        remote["config_override_mudconfig"] = json;
        Assert.StartsWith(
            message,
            Assert.Throws<InvalidOperationException>(() => ConfigOverrides.ApplyOverrides(remote)).Message
        );
        Assert.Equal((0.5f, 2f), (Config.Get<MudConfig>().depth, Config.Get<DustConfig>().density));
    }

    [Fact]
    public void LoadingAMissingConfigThrows()
    {
        // The base type has no packaged file of its own, so it serves as the missing config.
        Assert.StartsWith(
            "Unable to load Config of type ",
            Assert.Throws<InvalidOperationException>(Config.Get<Config>).Message
        );
        Assert.StartsWith(
            "Must be a type which derives from JUXFramework.Config",
            Assert.Throws<ArgumentException>(() => Config.Get(typeof(string))).Message
        );
    }

    /// <summary>
    /// Paint 4 has a packaged price of 400. Its change to 950 is valid in every row, and is dropped
    /// whenever the second entry has an unknown id, no id or an unknown field.
    /// </summary>
    [Theory]
    [InlineData("[{ \"id\": 4, \"BasePrice\": 950 }, { \"id\": 5, \"BasePrice\": 70 }]", null, 950)]
    [InlineData(
        "[{ \"id\": 4, \"BasePrice\": 950 }, { \"id\": 99 }]",
        "No instance of type FOZ.PaintInfo exists with Id 99.",
        400
    )]
    [InlineData("[{ \"id\": 4, \"BasePrice\": 950 }, { \"BasePrice\": 1 }]", "Missing Id property", 400)]
    [InlineData(
        "[{ \"id\": 4, \"BasePrice\": 950 }, { \"id\": 5, \"Prize\": 1 }]",
        "An exception was thrown while trying to populate info of type FOZ.PaintInfo",
        400
    )]
    public void ContentChangesOnlyWhenAllOfItIsValid(string json, string? message, int price)
    {
        // Null would mean the callback didn't run. It must run in each case, with false when the
        // overrides are refused, even though an exception follows.
        bool? told = null;
        var records = new PaintRecords();
        remote["info_override_paintinfo"] = json;
        // In Turkish the small form of the I in "PaintInfo" has no dot.
        var error = Record.Exception(() =>
            Cultures.In("tr-TR", () => InfoOverrides.ApplyOverrides(remote, changed => told = changed))
        );
        if (message is null)
            Assert.Null(error);
        else
            Assert.StartsWith(message, error!.Message);
        Assert.Equal((price, message is null), (records.PriceOf(4), told));
    }

    [Fact]
    public void ServerPrefsConvertFileValuesOrUseDefaults()
    {
        var offline = new FirebaseServerPrefs(null, null);
        // With no file at all, the prefs aren't ready but still answer with defaults.
        Assert.Equal((false, 20f, "Unknown"), (offline.IsReady().Result, offline.GetAutosaveDelay(), offline.UserId));
        // The JSON breaks off in the middle; that is treated like a missing file and doesn't
        // throw.
        System.IO.File.WriteAllText(RemoteFile, "{ \"autosave_delay\": ");
        Assert.False(new FirebaseServerPrefs(null, null).IsReady().Result);
        System.IO.File.WriteAllText(RemoteFile, "{ \"autosave_delay\": 7.5, \"event_parts_refresh\": [\"06:30:00\"] }");
        var plain = new FirebaseServerPrefs(null, null);
        // Numbers and arrays in the file are accepted as they are, not just values packed as text.
        Assert.Equal((7.5f, 1), (plain.GetAutosaveDelay(), plain.GetPartsRefreshTimes().Length));

        Cultures.Each(() =>
        {
            // The values mix usable texts with unusable ones: "soon" is no number and falls back
            // to 20, while the "file:" address is turned into an empty text.
            var prefs = PrefsOf(
                new()
                {
                    ["upload_time_limit"] = "45",
                    ["autosave_delay"] = "soon",
                    ["part_repair_cost_multiplier"] = "0.05",
                    ["zorv_ads_cooldown"] = "90",
                    ["event_parts_refresh"] = "[\"06:30:00\"]",
                    ["event_offer_refresh"] = "{ \"at\": 6 }",
                    ["privacy_url"] = "file:///etc/hosts",
                    ["more_games_url"] = "https://example.org/games",
                }
            );
            Assert.True(prefs.IsReady().Result);
            Assert.Equal(
                (45f, 20f, 0.05f),
                (prefs.GetUploadTimeLimit(), prefs.GetAutosaveDelay(), prefs.GetPartRepairCostMultiplier())
            );
            // The player's scale of 0.5 must be written with a point, also where the culture uses
            // a comma.
            Assert.Equal(
                (90, "0.5"),
                (prefs.AsIRemoteConfigAdvertZorvAds().ZorvAdsInterstitialCooldown, prefs.UserProperties["scale"])
            );
            // Asked for as bytes, the value is the UTF-8 form of its text, not the number 45.
            Assert.Equal("45"u8.ToArray(), prefs.Get<byte[]>("upload_time_limit", []));
            Assert.Equal([new TimeSpan(6, 30, 0)], prefs.GetPartsRefreshTimes());
            Assert.Equal(3, prefs.GetTruckOfferRefreshTimes().Length); // valid JSON of the wrong shape
            Assert.Equal(("", "https://example.org/games"), (prefs.GetPrivacyURL(), prefs.GetMoreGamesURL()));
        });
    }

    /// <summary>
    /// Each row changes one key to 06:30 and shows whom it reaches. The x3 key moves crates for a
    /// subscriber and nobody else, and the truck key moves the trucks of a player without a
    /// subscription. A subscriber's usual crates come nine times a day, 160 minutes apart.
    /// </summary>
    [Theory]
    [InlineData(false, "event_crate_drops_x3", "05:00", "05:00 13:00 21:00")]
    [InlineData(
        true,
        "event_crate_drops",
        "05:00 13:00 21:00",
        "02:20 05:00 07:40 10:20 13:00 15:40 18:20 21:00 23:40"
    )]
    [InlineData(false, "event_truck_refresh", "06:30", "05:00 13:00 21:00")]
    [InlineData(true, "event_crate_drops_x3", "05:00 13:00 21:00", "06:30")]
    public void SubscribersHaveSchedulesOfTheirOwn(bool isSubbed, string changedKey, string trucks, string crates)
    {
        // The prefs aren't given the player's status directly; they look it up in the current
        // context, so it must be bound before the schedules are read.
        new Services().Bind<ISubscriptionStatus>(() => new Player(isSubbed));
        var prefs = PrefsOf(new() { [changedKey] = "[\"06:30:00\"]" });
        Assert.Equal(
            (trucks, crates),
            (Text(prefs.GetStoreTrucksRefreshTime()), Text(prefs.GetCrateDropRefreshTimes()))
        );

        static string Text(TimeSpan[] times) => string.Join(' ', times.Select(time => time.ToString(@"hh\:mm")));
    }

    [Fact]
    public void TheTimeOfTheLastFetchReadsTheSameInEveryLanguage()
    {
        // No fetch has been recorded yet, which reads as the default date.
        Assert.Equal(default, remote.LastCompletedFetch);
        var time = new DateTime(2026, 3, 4, 5, 6, 7, 890, DateTimeKind.Utc); // day and month could be taken for each other
        Cultures.In("de-DE", () => remote.LastCompletedFetch = time);
        Cultures.Each(() =>
            Assert.Equal(
                (time, DateTimeKind.Utc),
                (new Values().LastCompletedFetch, new Values().LastCompletedFetch.Kind)
            )
        );
    }

    [Fact]
    public void RemoteValuesOverrideSingleQualitySettings()
    {
        // A factory, so the prefs are created when the quality code asks the context for them.
        new Services().Bind(() => PrefsOf(new() { ["weak"] = "{ \"RenderScale\": 0.4, \"Sparkle\": 1 }" }));
        // The remote text replaces RenderScale, leaves the DrawDistance of the given data alone
        // and doesn't fail on the unknown "Sparkle".
        var record = QualitySettings.CreateTemp().ApplyOverrides(new QualitySettingsData { DrawDistance = 2f }, "weak");
        Assert.Equal((0.4f, 2f), (record.RenderScale, record.DrawDistance));
    }

    [Fact]
    public void PhonesAndComputersUseSeparateGraphicsProfiles()
    {
        // The phone profiles are created directly, as this machine's own platform list, checked at
        // the end, contains just the desktop one.
        GraphicsProfileMobileAdvanced[] profiles =
        [
            new(),
            new GraphicsProfileMobileHigh(),
            new GraphicsProfileMobileMedium(),
            new GraphicsProfileMobileLow(),
        ];
        Assert.Equal(["Low"], NamesFor(JUXFramework.Platform.AppleAppStore));
        Assert.Equal(["Medium", "Low"], NamesFor(JUXFramework.Platform.GooglePlay).TakeLast(2)); // the finer ones depend on the machine
        Assert.Empty(NamesFor(JUXFramework.Platform.SteamLinux));
        Assert.Equal(
            ["Desktop"],
            GraphicsProfile<QualitySettingsData>.GetPlatformProfiles().Select(profile => profile.Name)
        );

        IEnumerable<string> NamesFor(IPlatform platform) =>
            profiles.Where(profile => profile.IsCapable(platform)).Select(profile => profile.Name);
    }

    [Fact]
    public void FetchedServerPrefsAreCachedForTheNextRun()
    {
        EnterMainThread();
        using var server = new HttpListener();
        string address = $"http://localhost:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
        var prefs = new CachedServerPrefs(address);
        // True means the answer was fetched and read. The three values cover a whole number, a
        // fraction and null.
        Assert.True(Fetch("{ \"cash\": 250, \"rate\": 0.5, \"none\": null }"));
        Assert.Equal((250, 0.5f, 7), (prefs.Get("cash", 0), prefs.Get("rate", 0f), prefs.Get("other", 7)));
        // The answer isn't JSON: the fetch throws and the prefs stop being ready, but the cached
        // values of the first fetch must remain.
        Assert.ThrowsAny<Exception>(() => Fetch("sorry"));
        Assert.False(prefs.IsReady().Result);

        var next = new CachedServerPrefs(address);
        // A new object answers from the cache without fetching. Read without a typed default, a
        // number comes back as its text, and a stored null as an empty text.
        Assert.Equal(("250", ""), (next.Get("cash", null), next.Get("none", null)));
        Assert.Equal((0.5f, prefs.LastUpdateTime), (next.Get("rate", 0f), next.LastUpdateTime));
        server.Stop();
        // An unreachable server gives false, unlike an unreadable answer, which throws.
        Assert.False(RunUntilDone(next.Fetch(TimeSpan.FromSeconds(5))));

        bool Fetch(string answer)
        {
            // The server starts to wait before the client asks. Both tasks are then driven in
            // turn, as blocking on one would keep the other from moving.
            var request = server.GetContextAsync();
            var fetch = prefs.Fetch(TimeSpan.FromSeconds(20));
            // Disposing the response sends it off; until then the fetch can't complete.
            using (var response = RunUntilDone(request).Response)
                response.OutputStream.Write(System.Text.Encoding.UTF8.GetBytes(answer));
            return RunUntilDone(fetch);
        }
    }

    [Fact]
    public void ProjectPrefsAreStoredAsKeyAndValueLists()
    {
        // The constructor packed no ProjectPrefs, and the static methods need a config to write
        // into.
        new Workshop(
            Folders.Packages,
            [new("Project", bench => bench.AddData("Configs/" + typeof(ProjectPrefs).FullName, new ProjectPrefs()))]
        ).Make();
        ProjectPrefs.SetInt("build", 5);
        ProjectPrefs.SetBytes("icon", [1, 2, 250]);
        // A separate copy made through JSON, so that clearing the prefs on the next line can't
        // empty it.
        var copy = StoredJson.Read<ProjectPrefs>(StoredJson.Write(Config.Get<ProjectPrefs>()));
        ProjectPrefs.Clear();
        // Values are stored as text at the same index as their key; the bytes 1, 2, 250 become
        // AQL6 in Base64.
        Assert.Equal("{\"keys\":[\"build\",\"icon\"],\"values\":[\"5\",\"AQL6\"]}", StoredJson.Write(copy));
        Assert.Empty(ProjectPrefs.GetAllKeys());
    }

    [Fact]
    public void ChangingOneValueOfAPresetKeepsTheOthers()
    {
        var quality = QualitySettings.CreateFromData(
            new QualitySettingsData
            {
                ProfileID = 7,
                FullScreen = true,
                RenderScale = 0.1f,
            }
        );
        // Taken before the changes, as the state that HasChanged compares with.
        var before = quality.Clone();
        quality.Preset = QualityPreset.Low;
        // Changing a single value turns the preset into Custom but keeps the rest of Low, such as
        // the shadow distance of 5.
        quality.DecalResolution = 512;
        // RenderScale no longer has the 0.1 it was created with, whereas FullScreen isn't touched
        // by the preset.
        Assert.Equal(
            (QualityPreset.Custom, 512, 0.2f, true),
            (quality.Preset, quality.DecalResolution, quality.RenderScale, quality.FullScreen)
        );
        Assert.Equal((5f, 512), (quality.ShadowDistance, quality.ShadowResolution));
        // The comparison goes by values: a fresh clone is a different object but doesn't count as
        // changed.
        Assert.True(quality.HasChanged(before) && !quality.HasChanged(quality.Clone()));
        Assert.Throws<ArgumentOutOfRangeException>(() => quality.TruckLOD = 2);

        quality.RestoreDefaults();
        Assert.Equal((1f, 60), (quality.RenderScale, quality.TargetRefreshRate)); // a computer starts with the finest
        // The custom values outlive RestoreDefaults: choosing Custom again brings back 0.2 in
        // place of 1.
        quality.Preset = QualityPreset.Custom;
        Assert.Equal(0.2f, quality.RenderScale);
    }

    [Fact]
    public void UnitsFollowTheChosenSystemUnlessMixed()
    {
        var settings = GeneralSettings.CreateFromData(new GeneralSettingsData { Language = SystemLanguage.Italian });
        Assert.Equal(SystemLanguage.Unknown, settings.CurrentLanguage);
        var before = settings.Clone();
        // Sets all three units to imperial in one step.
        settings.SettingsState = UnitSettingsState.Imperial;
        settings.Distance = DistanceUnitSystem.Metric;
        settings.SettingsState = UnitSettingsState.Mixed;
        // In the mixed state, distance shows its own choice, while power and pressure keep the
        // imperial units they had.
        Assert.Equal(
            (DistanceUnitSystem.Metric, PowerUnitSystem.Imperial, PressureUnitSystem.Imperial),
            (settings.Distance, settings.Power, settings.Pressure)
        );
        Assert.True(settings.HasChanged(before));
    }

    private FirebaseServerPrefs PrefsOf(Dictionary<string, string> values)
    {
        // Every value is written as a JSON string, so numbers and lists must be parsed out of
        // text.
        System.IO.File.WriteAllText(RemoteFile, JsonConvert.SerializeObject(values));
        return new FirebaseServerPrefs("player", new Dictionary<string, object?> { ["scale"] = 0.5f });
    }

    private static int FreePort()
    {
        // Port 0 lets the system pick a free one. The probe is closed on return, so that the web
        // server can take the port over.
        using var probe = new TcpListener(System.Net.IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    private sealed class PaintRecords : RecordTest
    {
        /// <summary>
        /// Looks the record up anew on each call, so the test sees the price after the overrides.
        /// </summary>
        public int PriceOf(int id) => Info.ById<PaintInfo>(id).BasePrice;
    }

    /// <summary>
    /// Created with the default arguments of Context, unlike a context that is told not to become
    /// the current one.
    /// </summary>
    private sealed class Services : Context;

    private sealed record Player(bool IsSubbed) : ISubscriptionStatus;

    /// <summary>
    /// Keeps raw texts and converts them on reading, by the same ServerValue code for every type;
    /// it is ready at once, and a fetch changes nothing.
    /// </summary>
    private sealed class Values : ServerPrefs
    {
        private readonly Dictionary<string, string> texts = [];

        public string this[string key]
        {
            set => texts[key] = value;
        }

        /// <summary>
        /// A missing key passes null to the conversion, and a failed conversion makes Get return
        /// the caller's default.
        /// </summary>
        public override bool TryGet<T>(string key, [NotNullWhen(true)] out T? value)
            where T : default => ServerValue.TrySafeConvert(texts.GetValueOrDefault(key), out value);

        public override T Get<T>(string key, T defaultValue) => TryGet(key, out T? value) ? value : defaultValue;

        public override object? Get(string key, object? defaultValue) => texts.GetValueOrDefault(key) ?? defaultValue;

        public override Task<bool> IsReady() => Task.FromResult(true);

        public override Task<bool> Fetch(TimeSpan timeout) => IsReady();
    }
}

/// <summary>
/// Declared outside the test class because its full name is part of the path it is packed under,
/// and its lower-case name part of the override key. The field names are the JSON names.
/// </summary>
internal sealed class MudConfig : Config
{
    public float depth,
        grip;
}

internal sealed class DustConfig : Config
{
    public float density;
}
