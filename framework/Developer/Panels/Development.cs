using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

/// <summary>
/// A row of tabs that the Home key shows. Any code adds a tab by declaring its controls between BeginTab and EndTab in
/// each OnFrame.
/// </summary>
public static class Development
{
    private const float Margin = 50f,
        RowHeight = 50f;

    private static readonly List<string> tabs = [];
    private static DevelopmentOnGUI? forwarder;
    private static string? selected;
    private static bool onGUI;
    private static int onGUISet = -1; // the frame in which the key was last looked at

    static Development() =>
        ShutDown.Add(() =>
        {
            tabs.Clear();
            forwarder = null;
            selected = null;
            onGUI = false;
            onGUISet = -1;
        });

    public sealed class DevelopmentOnGUI(Action onGUI)
        : ZorvBehaviour(nameof(DevelopmentOnGUI), dontDestroyOnLoad: true)
    {
        // Needed for frames in which the overlay is off, since no tab is declared then.
        public override void Update() => SetOnGUI();

        public override void OnGUI() => onGUI();
    }

    /// <summary>
    /// Begins a tab. If it is not selected, its controls go into a panel without room, where nobody can see or click
    /// them.
    /// </summary>
    public static void BeginTab(string title)
    {
        if (!tabs.Contains(title))
            tabs.Add(title);
        SetOnGUI();
        var page = new Rect(
            Margin,
            Margin + RowHeight,
            Window.Width - 2f * Margin,
            Window.Height - 2f * Margin - RowHeight
        );
        DevOverlay.BeginArea(onGUI && title == selected ? page : default);
    }

    public static void EndTab() => DevOverlay.EndArea();

    public static void SetOnGUI()
    {
        if (forwarder == null)
        {
            forwarder = new DevelopmentOnGUI(OnGUITab);
            forwarder.AddEventUpdate();
            forwarder.gameObject.AddComponent<ZorvBehaviour.EventOnGUI>().Constructor(forwarder); // AddEventOnGUI has an effect only in an editor
        }
        if (onGUISet != Clock.FrameCount && Devices.WentUp(EngineLayer.Key.Home))
            onGUI = !onGUI;
        onGUISet = Clock.FrameCount;
        if (onGUI)
            DevOverlay.ShowThisFrame();
    }

    public static void OnGUITab()
    {
        if (!onGUI)
            return;
        DevOverlay.BeginArea(new Rect(Margin, Margin, Window.Width - 2f * Margin, RowHeight));
        DevOverlay.BeginRow();
        foreach (string title in tabs)
            if (DevOverlay.Button(title == selected ? title.Colorize(new Color(1f, 0f, 0f)) : title))
                selected = title;
        DevOverlay.EndRow();
        DevOverlay.EndArea();
    }
}
