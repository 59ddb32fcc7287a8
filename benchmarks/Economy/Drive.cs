namespace FOZ.Benchmarks;

/// <summary>What one real truck did on one real course, with the opponents' driver at the wheel.</summary>
/// <param name="Power">Of the truck, in kilowatts.</param>
/// <param name="Points">In an arena what it scored; in a bog what all gates in one row are worth, before the bonus for the time.</param>
/// <param name="Dents">The mean of its panels afterwards, 0 to 1.</param>
internal sealed record Drive(string Scene, float Power, float Seconds, float Points, int Gates, WearResults Wear, float Dents);
