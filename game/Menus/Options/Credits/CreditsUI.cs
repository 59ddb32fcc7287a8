/*
 * Holds the widgets that CreditsTemplate assigns and Credits fills. The background arrays start
 * empty, so a loop over them finds nothing until then.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class CreditsUI : UI
{
    public BackButton backButton = null!;
    public UiText creditsTitle = null!,
        intro = null!,
        managingDirector = null!,
        projectDirector = null!,
        leadProgrammer = null!;
    public UiText programmers = null!,
        artists = null!,
        disclaimer = null!;
    public SceneObject[] boxBackground = [],
        fullBackground = [];
}
