using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ;

/// <summary>Lets others wait until the graphic or the renderer on its object is about to be drawn.</summary>
public sealed class OnWillRenderListener : Component
{
    private TaskCompletionSource? drawn;

    /// <summary>
    /// Adds a faint sheet over the whole rectangle, because what can't be seen at all is never drawn.
    /// </summary>
    public static OnWillRenderListener AddTo(RectPlacement parent) =>
        parent.Shape("RenderChecker", Color.Black.WithAlpha(0.004f)).SceneObject.AddComponent<OnWillRenderListener>();

    // Waiting code goes on after the drawing, not in the middle of it.
    public Task AwaitOnWillRender(CancellationToken token) =>
        (drawn ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)).Task.WaitAsync(token);

    protected override void OnBeforeDrawn(SceneCamera camera)
    {
        drawn?.SetResult();
        drawn = null;
    }
}
