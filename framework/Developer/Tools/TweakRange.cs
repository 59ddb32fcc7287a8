using System;
using System.Globalization;

namespace JUXFramework;

/// <summary>A number with a slider.</summary>
public sealed class TweakRange(string memberName, float min, float max) : Tweak(memberName)
{
    public void SetValue(object target, float value) => Write(target, Math.Clamp(value, min, max));

    internal override void Declare(object target, string label)
    {
        float value = Convert.ToSingle(GetValue(target), CultureInfo.InvariantCulture);
        if (QUI.Slider(label, ref value, min, max))
            SetValue(target, value);
        QUI.Label(value.ToString("0.###", CultureInfo.InvariantCulture));
    }
}
