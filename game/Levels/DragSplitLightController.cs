using EngineLayer;

namespace FOZ;

/// <summary>
/// Switches the split lights of one lane. Splits, pairs and posts that the level lacks are passed over.
/// </summary>
public class DragSplitLightController(EventDragSplits lights)
{
    public void EnableAllSplitLights(bool enabled)
    {
        for (int i = 0; i < lights.Length; i++)
            EnableSplitLights(i, enabled);
    }

    public void EnableSplitLights(int index, bool enabled)
    {
        if (PairAt(index) is not { } pair)
            return;
        if (pair.Left.Exists())
            EnableSplitLight(pair.Left, enabled);
        if (pair.Right.Exists())
            EnableSplitLight(pair.Right, enabled);
    }

    /// <summary>
    /// A post that is not enabled leaves the scene altogether. One that was knocked over stands again.
    /// </summary>
    public void EnableSplitLight(DragSplitsEntity post, bool enabled)
    {
        post.GetComponent<SplitPost>()?.StandUp();
        post.SceneObject.SetActive(enabled);
        if (enabled)
            post.TurnYellow();
        else
            post.TurnOff();
    }

    public void PassSplit(int index)
    {
        if (PairAt(index) is not { } pair)
            return;
        if (pair.Left.Exists())
            pair.Left.TurnGreen();
        if (pair.Right.Exists())
            pair.Right.TurnGreen();
    }

    private DragSplitsPair? PairAt(int index) => index >= 0 && index < lights.Length ? lights[index] : null;
}
