using EngineLayer;

namespace JUXFramework;

/// <summary>A button that handles moves along one axis, or both, itself instead of passing the focus on.</summary>
public abstract class ConduitPanel : ButtonExtended, INavigable
{
    public abstract NavigationDirection Direction { get; }

    public abstract void MoveDown();

    public abstract void MoveLeft();

    public abstract void MoveRight();

    public abstract void MoveUp();

    public abstract void Press();

    public override void OnMove(MoveEvent move)
    {
        bool takesSideways = Direction != NavigationDirection.Vertical,
            takesUpright = Direction != NavigationDirection.Horizontal;
        switch (move.Direction)
        {
            case MoveDirection.Left when takesSideways:
                MoveLeft();
                break;
            case MoveDirection.Right when takesSideways:
                MoveRight();
                break;
            case MoveDirection.Up when takesUpright:
                MoveUp();
                break;
            case MoveDirection.Down when takesUpright:
                MoveDown();
                break;
            default:
                base.OnMove(move);
                break;
        }
    }
}
