/*
 * Holds the table of engines that can be heard and hands them out by voice. Of looks a voice up
 * and returns the one shared record from the table, so every caller gets the same object and the
 * same cylinder array. The rows are pure data: MakeLevel and Loop turn them into sound.
 */
using System.Collections.Generic;

namespace FOZ.Content.Sounds;

// The engines that can be heard, one for each voice.
public sealed partial record FiringEngine
{
    /// <summary>
    /// Loudness, Cylinders, Size and PipeLength must be set in each row; left out, Lope, Cough and
    /// Blower are 0 and Clatter is 1. The order of the cylinders matters, because Loop picks
    /// Cylinders[due % Length] for each pulse: moving an entry changes the rhythm between the
    /// pipes.
    /// </summary>
    private static readonly Dictionary<EngineVoice, FiringEngine> voices = new()
    {
        // Tired, with one bad cylinder.
        [EngineVoice.Four] = new()
        {
            Loudness = -15.5f,
            Cylinders = [Left(1f), Left(0.92f), Left(0.5f), Left(1.05f)],
            Size = 0.8f,
            PipeLength = 0.75f,
            Cough = 0.16f,
            Clatter = 3f,
        },
        // This engine growls.
        [EngineVoice.Six] = new()
        {
            Loudness = -15f,
            Cylinders = [Left(1f), Right(0.86f), Left(1.08f), Right(0.92f), Left(1.04f), Right(0.84f)],
            Size = 0.95f,
            PipeLength = 1f,
            Lope = 0.15f,
            Cough = 0.03f,
            Clatter = 1.5f,
        },
        // Large, and it burbles: the sides of an eight don't take turns evenly.
        [EngineVoice.Eight] = new()
        {
            Loudness = -14.5f,
            Cylinders =
            [
                Left(1f),
                Right(0.8f),
                Right(1.16f),
                Left(0.9f),
                Right(1.08f),
                Left(0.82f),
                Left(1.2f),
                Right(0.88f),
            ],
            Size = 1.1f,
            PipeLength = 1.15f,
            Lope = 0.4f,
        },
        // Larger still, under a blower.
        [EngineVoice.BlownEight] = new()
        {
            Loudness = -14f,
            Cylinders =
            [
                Left(1f),
                Right(0.72f),
                Right(1.2f),
                Left(0.85f),
                Right(1.1f),
                Left(0.75f),
                Left(1.25f),
                Right(0.8f),
            ],
            Size = 1.35f,
            PipeLength = 1.4f,
            Lope = 0.75f,
            Blower = 1.6f,
        },
    };

    /// <exception cref="KeyNotFoundException">The voice has no engine.</exception>
    public static FiringEngine Of(EngineVoice voice) =>
        voices.TryGetValue(voice, out var engine)
            ? engine
            : throw new KeyNotFoundException(
                $"The engine voice \"{voice}\" is not defined: "
                    + $"it has no row in {nameof(FiringEngine)}.{nameof(voices)}."
            );

    /// <summary>
    /// Fire multiplies the pulse by the filling, so 0.5 puffs half as hard as 1. Loop mixes this
    /// side in full.
    /// </summary>
    private static Cylinder Left(float filling) => new(filling, IsLeft: true);

    /// <summary>
    /// Loop mixes this side at 0.35, through a pipe 0.85 times as long: 1.19 m for a PipeLength of
    /// 1.4.
    /// </summary>
    private static Cylinder Right(float filling) => new(filling, IsLeft: false);
}
