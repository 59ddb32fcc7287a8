/*
 * Holds the elements of the knockout tree, which DragQualifierTemplate builds and
 * DragQualifierMenu fills, with the arrays ordered by bracket.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DragQualifierMenuUI : UI
{
    /// <summary>Two plates for each bracket.</summary>
    public DragEventIconUI[] quaterFinal = [],
        semiFinal = [],
        final = [];
    public KnockoutLines[] quaterFinalLines = [],
        semiFinalLines = [];
    public ButtonExtended nextButton = null!;
    public UiText title = null!;
    public UiImage stageIcon = null!;
}
