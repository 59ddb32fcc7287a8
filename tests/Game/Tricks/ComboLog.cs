using System.Collections.Generic;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>Records what a combo reports, except for its points in each tick.</summary>
internal sealed class ComboLog : List<string>, TricksMultiplier.IListener
{
    private Trick? latest;

    /// <summary>The display's text for the latest trick.</summary>
    public string Shown => latest is null ? "" : Language.GetTranslation(latest.GetDisplayStatus());

    public void Updated(int score, Trick trick) { }

    public void Started(int score, Trick trick, int multiplier)
    {
        latest = trick;
        Add($"{trick.Name} x{multiplier}");
    }

    public void BeginSucceeded(float fadeTime) => Add("fading");

    public void Succeeded(int total) => Add("banked");

    public void Failed() => Add("lost");

    public override string ToString() => string.Join(", ", this);
}
