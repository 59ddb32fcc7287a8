/*
 * Calls components in ordered passes and gives each its OnStarted once. Join enters an enabled
 * component in the passes that its type overrides and, if it hasn't started, in the queue that
 * RunStartsDue empties; Leave only flags those passes, which drop stale entries at their next
 * update. An entry copies the component's EnabledSequence, so a number from NextSequence must be
 * set before Join, and any later change makes the entry invalid.
 */
using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>The passes of a frame, and the starts that are due before each of them.</summary>
internal static class CallPasses
{
    public static readonly CallPass InputTick = new(CallKinds.InputTick, static c => c.OnInputTick());
    public static readonly CallPass Step = new(CallKinds.Step, static c => c.OnStep());
    public static readonly CallPass Frame = new(CallKinds.Frame, static c => c.OnFrame());
    public static readonly CallPass LateFrame = new(CallKinds.LateFrame, static c => c.OnLateFrame());
    public static readonly CallPass AppFocus = new(CallKinds.AppFocus, static c => c.OnAppFocus(EngineLoop.Focused));
    public static readonly CallPass AppPause = new(CallKinds.AppPause, static c => c.OnAppPause(EngineLoop.Paused));
    public static readonly CallPass AppQuit = new(CallKinds.AppQuit, static c => c.OnAppQuit());
    public static readonly CallPass DevDraw = new(CallKinds.DevDraw, static c => c.OnDevDraw());

    private static readonly CallPass[] all = [InputTick, Step, Frame, LateFrame, AppFocus, AppPause, AppQuit, DevDraw];
    private static readonly List<CallPass.Entry> due = [];
    private static int nextDue;
    private static long sequence;

    /// <summary>
    /// The first number is 1, because 0 stands for a component that takes part in no pass.
    /// </summary>
    public static long NextSequence() => ++sequence;

    public static void Join(Component component)
    {
        if (!EngineLoop.Playing)
            return;
        var calls = component.Type.Calls;
        if ((calls & CallKinds.Started) != 0 && !component.HasStarted)
            AddStart(new CallPass.Entry(component));
        foreach (var pass in all)
            if ((calls & pass.Kind) != 0)
                pass.Join(component);
    }

    public static void Leave(Component component)
    {
        foreach (var pass in all)
            if ((component.Type.Calls & pass.Kind) != 0)
                pass.Leave();
    }

    /// <summary>
    /// Drops components that have left, between passes. One that seldom runs would otherwise keep them, and their whole
    /// scenes.
    /// </summary>
    public static void ForgetLeavers()
    {
        foreach (var pass in all)
            pass.Update();
    }

    /// <summary>Starts whatever has been enabled since the last time, and what that enables in its turn.</summary>
    public static void RunStartsDue()
    {
        while (nextDue < due.Count)
        {
            // Moves on before the call, so that AddStart puts whatever OnStarted enables behind
            // this entry.
            var entry = due[nextDue++];
            if (!entry.IsValid || entry.Component.HasStarted)
                continue;
            // Set before the call, so that an OnStarted that throws, or that disables and enables
            // its own component, isn't run again.
            entry.Component.HasStarted = true;
            try
            {
                entry.Component.OnStarted();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, entry.Component);
            }
        }
        due.Clear();
        nextDue = 0;
    }

    public static void Reset()
    {
        foreach (var pass in all)
            pass.Clear();
        due.Clear();
        nextDue = 0;
    }

    private static void AddStart(CallPass.Entry entry)
    {
        // Searches from the back, but not past nextDue, since the entries before it have been
        // taken already. With orders 0 and 5 waiting, a new 0 goes between them, because its
        // sequence is higher.
        int place = due.Count;
        while (place > nextDue && entry.CompareTo(due[place - 1]) < 0)
            place--;
        due.Insert(place, entry);
    }
}
