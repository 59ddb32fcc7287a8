using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>F8 lists the objects that have registered here, and shows the controls of the chosen one.</summary>
public sealed class Diagnostics : Component
{
    private const float Margin = 20f,
        Width = 300f;

    private static readonly List<Diagnostic> diagnostics = [];
    private static Diagnostics? diagnosticsBehaviour;

    private Diagnostic? selected;
    private bool show;

    static Diagnostics() => ShutDown.Add(diagnostics.Clear);

    public sealed record Diagnostic(string Name, IDiagnostic Target);

    public static void Register(IDiagnostic diagnostic) =>
        Register(
            diagnostic,
            diagnostic is Component component
                ? $"{diagnostic.GetType().FullName}.{component.SceneObject.Name}"
                : diagnostic.GetType().FullName!
        );

    public static void Register(IDiagnostic diagnostic, string name)
    {
        if (diagnostics.Exists(entry => ReferenceEquals(entry.Target, diagnostic)))
            throw new InvalidOperationException(
                $"Duplicate diagnostic, already called Register for this object {name}"
            );
        diagnostics.Add(new Diagnostic(name, diagnostic));
        if (diagnosticsBehaviour.Exists())
            return;
        diagnosticsBehaviour = new SceneObject("JUXFramework.Diagnostics").AddComponent<Diagnostics>();
        SceneList.Keep(diagnosticsBehaviour.SceneObject);
    }

    protected override void OnFrame()
    {
        if (Devices.WentDown(EngineLayer.Key.F8))
        {
            show = !show;
            EngineLog.Log("Show");
        }
        if (show)
            DevOverlay.ShowThisFrame();
    }

    protected override void OnDevDraw()
    {
        if (!show)
            return;
        var list = new Rect(Margin, Margin, Width, Window.Height - 2f * Margin);
        DevOverlay.BeginArea(list);
        DevOverlay.BeginScroll(nameof(Diagnostics), list.Height - Margin);
        foreach (Diagnostic entry in diagnostics)
            if (DevOverlay.Toggle(entry.Name, ReferenceEquals(entry, selected)))
                selected = entry;
        DevOverlay.EndScroll();
        DevOverlay.EndArea();

        if (selected is null || (selected.Target is EngineObject target && !target.Exists()))
            return;
        DevOverlay.BeginArea(list with { X = list.Max.X + Margin });
        selected.Target.OnDebugGUI();
        DevOverlay.EndArea();
    }
}
