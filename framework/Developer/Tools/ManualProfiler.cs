using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Finds out what is costly to draw by hiding one group of renderers after the other. The log gets the result.
/// </summary>
public static class ManualProfiler
{
    private const int FramesPerGroup = 8;

    public static Task ProfileByShader() => Profile("shader", material => material.Shader.Name);

    public static Task ProfileByMaterial() => Profile("material", material => material.Name);

    private static async Task Profile(string kind, Func<Material, string> nameOf)
    {
        int cap = EngineLoop.FrameCap;
        EngineLoop.FrameCap = 0;
        try
        {
            var groups = SceneObject
                .FindAll<MeshRenderer>()
                .Where(renderer => renderer.Enabled && renderer.SharedMaterial != null)
                .GroupBy(renderer => nameOf(renderer.SharedMaterial!))
                .ToList();
            double withAll = await FrameMilliseconds();
            var costs = new List<(string Name, double Milliseconds)>();
            foreach (var group in groups)
            {
                SetEnabled(group, false);
                costs.Add((group.Key, withAll - await FrameMilliseconds()));
                SetEnabled(group, true);
            }
            var lines = costs
                .OrderByDescending(cost => cost.Milliseconds)
                .Select(cost => FormattableString.Invariant($"{cost.Milliseconds, 8:F2} {cost.Name}"));
            EngineLog.Log(
                FormattableString.Invariant($"A frame takes {withAll:F2} ms. By {kind}:\n{string.Join('\n', lines)}")
            );
        }
        finally
        {
            EngineLoop.FrameCap = cap;
        }
    }

    private static void SetEnabled(IEnumerable<MeshRenderer> renderers, bool enabled)
    {
        foreach (MeshRenderer renderer in renderers)
            if (renderer.Exists())
                renderer.Enabled = enabled;
    }

    private static async Task<double> FrameMilliseconds()
    {
        await MainThread.NextFrame();
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < FramesPerGroup; i++)
            await MainThread.NextFrame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / FramesPerGroup;
    }
}
