/*
 * Lets Actionables save a selection under the screen's name and check that the screen owns it.
 */
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>A screen with prompts.</summary>
public interface IActionable
{
    string Name { get; }
    IEnumerable<Actionable> GetActionables();
    bool OwnsObject(SceneObject gameObject);
}
