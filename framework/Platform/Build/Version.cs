using System;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;

namespace JUXFramework;

/// <summary>A version of four numbers, with the branch that it was built from.</summary>
public partial class Version
{
    /// <summary>
    /// Built when the type is first used, so a DeviceInfo.Version that doesn't parse surfaces there
    /// as a TypeInitializationException.
    /// </summary>
    public static readonly Version Application = new(DeviceInfo.Version, BuildSettings.Get("PLASTICSCM_BRANCH"));

    public Version(string? version, string? branch)
    {
        // Each failed try overwrites its out values, so nothing half-read survives: "1.2.3.x"
        // fails with four and with three numbers, then passes with two and becomes 1.2.0.0.
        if (
            !TryParse(version, out int major, out int minor, out int revision, out int build)
            && !TryParse(version, out major, out minor, out revision)
            && !TryParse(version, out major, out minor)
        )
            throw new InvalidOperationException($"version '{version}' is incorrect must be 0.0.0.0 or 0.0 format");
        Major = major;
        Minor = minor;
        Revision = revision;
        Build = build;
        Branch = branch ?? "unknown branch";
    }

    public Version(string? version, int revision)
        : this(version, "Unknown") => Revision = revision;

    public Version(string? version, int revision, int buildNumber)
        : this(version, revision) => Build = buildNumber;

    public Version(int major, int minor, int revision, int build, string? branch)
        : this(Join(major, minor, revision, build), branch) { }

    public int Major { get; set; }
    public int Minor { get; set; }
    public int Revision { get; set; }
    public int Build { get; set; }
    public string Branch { get; set; }

    public string MajorMinor => Join(Major, Minor);
    public string MajorMinorRevision => Join(Major, Minor, Revision);
    public string Full => Join(Major, Minor, Revision, Build);

    /// <summary>The first two numbers in the description of the operating system, or 0.</summary>
    public double OSVersion => FirstDecimalIn(DeviceInfo.System);

    public static bool TryParse(string? text, out int major, out int minor, out int revision, out int build)
    {
        bool isValid = TryRead(text, 4, allowsMore: false, out int[] numbers);
        (major, minor) = (numbers[0], numbers[1]);
        (revision, build) = (numbers[2], numbers[3]);
        return isValid;
    }

    public static bool TryParse(string? text, out int major, out int minor, out int revision)
    {
        bool isValid = TryRead(text, 3, allowsMore: false, out int[] numbers);
        major = numbers[0];
        minor = numbers[1];
        revision = numbers[2];
        return isValid;
    }

    /// <summary>Whatever follows the second number is ignored.</summary>
    public static bool TryParse(string? text, out int major, out int minor)
    {
        bool isValid = TryRead(text, 2, allowsMore: true, out int[] numbers);
        (major, minor) = (numbers[0], numbers[1]);
        return isValid;
    }

    /// <summary>
    /// Without a match the value is an empty text, which doesn't parse and so gives 0. "iOS 17.4.1"
    /// gives 17.4.
    /// </summary>
    internal static double FirstDecimalIn(string text) =>
        double.TryParse(DecimalNumber().Match(text).Value, CultureInfo.InvariantCulture, out double number)
            ? number
            : 0.0;

    private static bool TryRead(string? text, int count, bool allowsMore, out int[] numbers)
    {
        // Allocated before any check, because the callers index the array even when the result is
        // false.
        numbers = new int[count];
        string[] pieces = text?.Split('.') ?? [];
        if (pieces.Length < count || (pieces.Length > count && !allowsMore))
            return false;
        for (int i = 0; i < count; i++)
            if (!int.TryParse(pieces[i], CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        return true;
    }

    private static string Join(params int[] numbers) =>
        string.Join('.', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));

    [GeneratedRegex(@"(\d+\.\d+)")]
    private static partial Regex DecimalNumber();
}
