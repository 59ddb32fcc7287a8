/*
 * Looks for graphics objects that pile up when the window changes size. Run draws a frame at the
 * first size, counts the live objects, goes through 99 other sizes, returns to the first and
 * counts again.
 */
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>Objects on the graphics card that remain after the window has changed its size 100 times.</summary>
internal static class Resizes
{
    private const uint Highest = 5000; // drivers give out low numbers first

    public static IEnumerable<Figure> Run()
    {
        int left = Measure.InEngine(
            () =>
            {
                var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
                camera.SceneObject.AddComponent<PostLayer>();
                // This frame comes before the first count, so that objects made once at the start
                // belong to the baseline.
                Resize(0);
                int before = Count();
                for (int i = 1; i < 100; i++)
                    Resize(i);
                // Both counts are taken at the same size; otherwise objects that depend on it
                // could differ without being left over.
                Resize(0);
                return Count() - before;
            },
            draws: true
        );
        yield return new Figure("resizes", left, "objects left") { Budget = 0 };
    }

    private static void Resize(int step)
    {
        // The frame after the change gives the engine the chance to remake its targets at the new
        // size.
        Window.SetSize(200 + step, 150 + step);
        EngineLoop.Frame(0.01);
    }

    private static int Count()
    {
        int count = 0;
        // OpenGL numbers each kind of object separately, so one name may count up to four times.
        // Zero is no object, hence the start at 1.
        for (uint name = 1; name <= Highest; name++)
        {
            if (GraphicsDevice.Gl.IsTexture(name))
                count++;
            if (GraphicsDevice.Gl.IsFramebuffer(name))
                count++;
            if (GraphicsDevice.Gl.IsBuffer(name))
                count++;
            if (GraphicsDevice.Gl.IsRenderbuffer(name))
                count++;
        }
        return count;
    }
}
