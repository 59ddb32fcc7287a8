/*
 * Holds the skip button, which is null until SkipTutorialTemplate.Build assigns it.
 */
using JUXFramework;

namespace FOZ;

public class SkipTutorialMenuUI : UI
{
    public ButtonExtended skipTutorial = null!;
}
