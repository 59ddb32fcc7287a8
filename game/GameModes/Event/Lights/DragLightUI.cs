/*
 * Holds the lit picture, set by DragLightTemplate and switched by DragLightComponent.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DragLightUI : UI
{
    public UiImage lights = null!;
}
