using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// An icon of the top bar. Keys and pad lead from it back to where they came from, and not to whatever button is the
/// nearest.
/// </summary>
internal sealed class TopBarButton : ButtonExtended
{
    public override Selectable? Find(Vector3 direction) => ControlFocus.FindWayBack(this, base.Find(direction));
}
