using System.Collections.Generic;

namespace FOZ.UnitTests.TrickWork;

/// <summary>Writes down what a combo reports, but for its points in each tick.</summary>
internal sealed class ComboLog : List<string>, TricksMultiplier.IListener
{
    public void Updated(int score, Trick trick) { }
    public void Started(int score, Trick trick, int multiplier) => Add($"{trick.Name} x{multiplier}");
    public void BeginSucceeded(float fadeTime) => Add("fading");
    public void Succeeded(int total) => Add("banked");
    public void Failed() => Add("lost");

    public override string ToString() => string.Join(", ", this);
}
