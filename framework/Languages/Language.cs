using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The player's language, at first that of the device, and all texts in it. Use it on the main thread only.
/// </summary>
public static class Language
{
    private static readonly string[] thaiMonths =
    [
        "มกราคม",
        "กุมภาพันธ์",
        "มีนาคม",
        "เมษายน",
        "พฤษภาคม",
        "มิถุนายน",
        "กรกฎาคม",
        "สิงหาคม",
        "กันยายน",
        "ตุลาคม",
        "พฤศจิกายน",
        "ธันวาคม",
        "",
    ];

    private static readonly string[] thaiShortMonths =
    [
        "ม.ค.",
        "ก.พ.",
        "มี.ค.",
        "เม.ย.",
        "พ.ค.",
        "มิ.ย.",
        "ก.ค.",
        "ส.ค.",
        "ก.ย.",
        "ต.ค.",
        "พ.ย.",
        "ธ.ค.",
        "",
    ];

    private static readonly CultureInfo? ownCulture = CultureInfo.DefaultThreadCurrentCulture; // before any language was chosen
    private static readonly Dictionary<string, TranslationTable> translations = []; // by ISO code
    private static string languageDirectory = "";
    private static string[] languageFiles = [];
    private static SystemLanguage _current,
        deviceLanguage;
    private static bool isInitialized;

    static Language() =>
        ShutDown.Add(() =>
        {
            Reset();
            CultureInfo.DefaultThreadCurrentCulture = ownCulture;
        });

    /// <summary>Whether the language files have been found. Until then, nothing here can be used.</summary>
    public static bool IsReady => isInitialized;

    /// <summary>
    /// The current language. One without files is replaced by the device's, or else by English. Screens follow at
    /// <see cref="Localizer.RefreshLocalizations"/>.
    /// </summary>
    public static SystemLanguage Current
    {
        get
        {
            EnsureInitialized();
            return _current;
        }
        set
        {
            EnsureInitialized();
            Select(value);
        }
    }

    public static TextDirection TextDirection => GetLanguageInfo(Current).textMode;
    public static int CultureCode => GetLanguageInfo(Current).CultureCode;
    public static string ISOCode => GetLanguageInfo(Current).isoCode;

    /// <summary>
    /// Reads other files of the same folder from now on, and goes back to the language of the device.
    /// </summary>
    public static void SetLanguageFiles(IEnumerable<string> files)
    {
        EnsureInitialized();
        Use(files);
    }

    public static string GetTranslation(LanguageKey key) => GetTranslation(Current, key);

    /// <summary>
    /// Translates a key. A text in a right-to-left language is returned as it is seen, from left to right; see
    /// <see cref="RightToLeftText"/>.
    /// </summary>
    public static string GetTranslation(SystemLanguage language, LanguageKey key)
    {
        var info = GetLanguageInfo(language);
        string text = Format(info.isoCode, key);
        // Only once, with all arguments in their places: one that had been reversed before would be turned back.
        return info.textMode == TextDirection.RightToLeft ? RightToLeftText.Prepare(text) : text;
    }

    /// <summary>Whether there is a text for the key, even if only in English.</summary>
    public static bool HasKey(string key) => Find(ISOCode, key) is not null;

    public static string GetRawTranslation(string key) => GetRawTranslation(Current, key);

    public static string GetRawTranslation(SystemLanguage language, string key) =>
        GetRawTranslation(GetLanguageInfo(language).isoCode, key);

    /// <summary>
    /// The text of a key, with its placeholders. A text that the language lacks is returned in English. A key that
    /// English lacks too is no error: it shows on the screen, where somebody will see it.
    /// </summary>
    public static string GetRawTranslation(string isoCode, string key)
    {
        EnsureInitialized();
        if (key.Length == 0)
            return "";
        return Find(isoCode, key) ?? $"#NoKey# ({key} | {isoCode})";
    }

    public static string LocalizeNumber(int num)
    {
        var culture = CultureOf(GetLanguageInfo(Current));
        return num.ToString("N0", culture.IsNeutralCulture ? CultureInfo.InvariantCulture : culture);
    }

    public static LanguageInfo GetLanguageInfo(SystemLanguage language) =>
        LanguageInfo.GetInfoOrDefault(language, LanguageInfo.GetInfo(SystemLanguage.Unknown)!);

    public static DateTimeFormatInfo GetDateTimeFormatInfo() => GetDateTimeFormatInfo(Current);

    public static DateTimeFormatInfo GetDateTimeFormatInfo(SystemLanguage language)
    {
        var format = CultureInfo.GetCultureInfo(GetLanguageInfo(language).CultureCode).DateTimeFormat;
        if (language != SystemLanguage.Thai)
            return format;
        format = (DateTimeFormatInfo)format.Clone();
        format.MonthNames = format.MonthGenitiveNames = thaiMonths;
        format.AbbreviatedMonthNames = format.AbbreviatedMonthGenitiveNames = thaiShortMonths;
        return format;
    }

    internal static void Initialize(LanguageConfig config, SystemLanguage device)
    {
        isInitialized = false;
        if (config.LanguagesFiles is not { Count: > 0 })
            throw new InvalidOperationException("No language files set in LanguageConfig");
        languageDirectory = config.LanguageDirectory;
        deviceLanguage = device;
        Use(config.LanguagesFiles);
        isInitialized = true;
    }

    /// <summary>Makes the next use initialise everything again.</summary>
    internal static void Reset() => isInitialized = false;

    private static void EnsureInitialized()
    {
        if (!isInitialized)
            Initialize(Config.Get<LanguageConfig>(), SystemLanguages.Of(DeviceInfo.Culture));
    }

    private static void Use(IEnumerable<string> files)
    {
        translations.Clear();
        languageFiles = [.. files];
        Select(deviceLanguage);
    }

    private static void Select(SystemLanguage language)
    {
        var info = LanguageInfo.GetInfo(language)
            ?? throw new NotSupportedException($"Unable to load unsupported language {language}.");
        try
        {
            Load(info.isoCode);
            _current = language;
            CultureInfo.DefaultThreadCurrentCulture = CultureOf(info); // so that all figures on a screen are written alike
        }
        catch (InvalidLanguageSelectionException error)
        {
            if (language == SystemLanguage.English)
                throw new InvalidOperationException("Unable to load language resources for English language.", error);
            EngineLog.Warning(error.Message);
            Select(language == deviceLanguage ? SystemLanguage.English : deviceLanguage);
        }
    }

    private static CultureInfo CultureOf(LanguageInfo info)
    {
        var culture = CultureInfo.GetCultureInfo(info.CultureCode);
        if (info.textMode == TextDirection.LeftToRight)
            return culture;
        // Our texts have Western digits, and the signs that go with them.
        var western = (CultureInfo)culture.Clone();
        western.NumberFormat = (NumberFormatInfo)CultureInfo.InvariantCulture.NumberFormat.Clone();
        return western;
    }

    private static TranslationTable Load(string isoCode) =>
        translations.TryGetValue(isoCode, out var table)
            ? table
            : translations[isoCode] = new(
                languageFiles.Select(name => $"{languageDirectory}/{name}-{isoCode}"),
                DuplicateMode.Override
            );

    private static string? Find(string isoCode, string key) =>
        Load(isoCode).TryGetValue(key, out string? text) || Load("en").TryGetValue(key, out text) ? text : null;

    private static string Format(string isoCode, LanguageKey key)
    {
        if (key.key is null)
            return key.LiteralText;
        string raw = GetRawTranslation(isoCode, key.key);
        // A name that a player has typed is shown as it is. An argument with tags on purpose is passed as a key of its
        // own.
        object[] arguments = Array.ConvertAll(key.args, argument => argument is LanguageKey inner
                ? Format(isoCode, inner)
            : argument is string text ? UiText.Escape(text)
            : argument);
        try
        {
            return string.Format(CultureInfo.CurrentCulture, raw, arguments);
        }
        catch (FormatException error)
        {
            throw new ArgumentException(
                "The number of arguments passed to key does not match the number of arguments required by the translation.",
                error
            );
        }
    }
}
