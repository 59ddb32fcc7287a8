using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The fonts of all screens. Screens name one of the base fonts; the localiser puts the font of a language in its place
/// where the base font lacks the letters. Each font also borrows from the others, so that a player's name shows in any
/// script.
/// </summary>
public static class ThemeFonts
{
    private static readonly Dictionary<string, FontFace> faces = [];

    private const string Plain = "barlow-condensed-semibold",
        Heavy = "saira-extra-condensed-extrabold",
        HeavyCyrillic = "sofia-sans-extra-condensed-extrabold";

    private static readonly string[] helpers =
    [
        Plain,
        Heavy,
        "roboto-condensed-semibold",
        "heebo-extrabold",
        "kanit-semibold",
        "noto-sans-arabic-bold",
        "noto-sans-kr-bold",
        "noto-sans-jp-bold",
        "noto-sans-sc-bold",
    ];

    /// <summary>The names under which screens ask for fonts.</summary>
    internal static readonly (string Name, string File)[] BaseFonts =
    [
        ("arial SDF", Plain),
        ("arial large SDF", Plain),
        ("TAHOMA SDF", Plain),
        ("Typetys SDF", Plain),
        ("arial Title SDF", Heavy),
        ("RACE1 Brannt NCV SDF", Heavy),
        ("Race1 Brannt NCV SDF Challenge", Heavy),
        ("AvenirNextCondensed-HeavyItalic SDF", Heavy),
        ("28 Days Later SDF", Heavy),
        ("DIRTYBAG___ SDF", Heavy),
        ("Shoemaker SDF", Heavy),
    ];

    private static readonly (string Name, string File)[] table =
    [
        .. BaseFonts,
        ("AgencyFB-Bold", "saira-extra-condensed-extrabold"), // texts that players put on their trucks
        ("Russian", "roboto-condensed-semibold"), // the heavy one is too dense for sentences
        ("Hebrew", "heebo-extrabold"),
        ("THAI", "kanit-semibold"),
        ("Arabic", "noto-sans-arabic-bold"),
        ("Korean", "noto-sans-kr-bold"),
        ("Japanese", "noto-sans-jp-bold"),
        ("Chinese", "noto-sans-sc-bold"),
    ];

    /// <summary>The font for what is read.</summary>
    public static UiFont Text => FontTable.Find("arial SDF")!;

    /// <summary>The font for titles, buttons and numbers, in capitals.</summary>
    public static UiFont Title => FontTable.Find("RACE1 Brannt NCV SDF")!;

    /// <summary>Fills the font table. The files are read when their letters are first needed.</summary>
    internal static void Register()
    {
        var help = Array.ConvertAll(helpers, FaceOf);
        FontFace[] titleHelp = [FaceOf(HeavyCyrillic), .. help]; // a Russian title is as heavy as any other
        foreach (var (name, file) in table)
            FontTable.Add(
                new UiFont(name, FaceOf(file), file == Heavy ? titleHelp : help) { LineHeight = LineHeightOf(name) }
            );
    }

    private static float RiseOf(string file) =>
        file switch
        {
            "noto-sans-arabic-bold" => 0.1f,
            "heebo-extrabold" => 0.08f,
            _ => 0f,
        };

    // Letters that reach below the base line would otherwise run into the next line.
    private static float LineHeightOf(string font) =>
        font switch
        {
            "Arabic" => 1.4f,
            "THAI" => 1.3f,
            _ => 1.2f,
        };

    private static FontFace FaceOf(string file)
    {
        if (faces.TryGetValue(file, out var known))
            return known;
        string path = IOPath.Combine(AppContext.BaseDirectory, "content", "Fonts", file + ".ttf");
        return faces[file] = new FontFace(path) { Rise = RiseOf(file) };
    }
}
