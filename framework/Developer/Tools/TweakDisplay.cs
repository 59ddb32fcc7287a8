using System.Globalization;

namespace JUXFramework;

/// <summary>A value that is only shown.</summary>
public sealed class TweakDisplay(string memberName) : Tweak(memberName)
{
    internal override void Declare(object target, string label) =>
        QUI.Label(string.Create(CultureInfo.InvariantCulture, $"{label}: {GetValue(target)}"));
}
