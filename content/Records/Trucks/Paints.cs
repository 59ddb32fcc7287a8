/*
 * Lists five kinds of paint, which differ in price and gloss.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Kinds of paint. Code asks for them by id.</summary>
internal sealed class Paints : IRecordTable
{
    /// <summary>
    /// As code asks by id, a new paint needs a new number, and the old ones must keep theirs.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            Paint(1, "gloss", price: 150, gloss: 0.9f),
            Paint(2, "matte", price: 250, gloss: 0.25f),
            Paint(3, "pearlescent", price: 600, gloss: 0.95f),
            Paint(4, "engine", price: 100, gloss: 0.6f),
            Paint(5, "decal", price: 50, gloss: 0.8f),
        ];

    /// <summary>
    /// The key is also the name, and gives the language key: "matte" becomes "paint_matte".
    /// </summary>
    private static PaintInfo Paint(int id, string key, int price, float gloss) =>
        new()
        {
            Id = id,
            Key = key,
            Name = key,
            LanguageKey = "paint_" + key,
            BasePrice = price,
            Gloss = gloss,
        };
}
