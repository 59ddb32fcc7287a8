using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// While the control on its object has the focus, left and right on the keys or the pad press the two arrows of its
/// screen.
/// </summary>
internal sealed class SideSteps : Component, IMoveHandler
{
    private readonly UiEvent submit = new();
    private UiButton left = null!,
        right = null!;

    /// <summary>Adds the steps to a control. The focus then stays on it, whatever else the screen has.</summary>
    public static void Add(Selectable control, UiButton left, UiButton right)
    {
        control.SetNavigationMode(NavigationMode.Explicit);
        var steps = control.SceneObject.AddComponent<SideSteps>();
        (steps.left, steps.right) = (left, right);
        left.Effect = right.Effect = PressEffect.View;
    }

    public void OnMove(MoveEvent move)
    {
        if (move.Direction is MoveDirection.Left or MoveDirection.Right)
            UiEvents.Send((move.Direction == MoveDirection.Left ? left : right).SceneObject, submit, UiCalls.Submit);
    }
}
