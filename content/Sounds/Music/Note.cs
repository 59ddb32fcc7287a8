namespace FOZ.Content.Sounds.Music;

/// <summary>A note to be played, with its time and length in seconds.</summary>
/// <param name="Force">1 is hard.</param>
/// <param name="Slides">Whether it comes up from two semitones below.</param>
public readonly record struct Note(
    float Time,
    float Length,
    float Hertz,
    float Force,
    bool IsChord,
    bool IsDamped,
    bool Slides
);
