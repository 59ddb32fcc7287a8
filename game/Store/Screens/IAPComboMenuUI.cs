/*
 * Holds what the template builds and the menu's constructor fills and wires.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class IAPComboMenuUI : UI
{
    public BackButton backButton = null!;
    public RectPlacement offers = null!;
}
