using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class LanguageSelectMenuUI : UI
{
    /// <summary>Makes a button with this name below a parent.</summary>
    public Func<RectPlacement, string, UiButton> template = null!;
    public RectPlacement languageGroup = null!;
}
