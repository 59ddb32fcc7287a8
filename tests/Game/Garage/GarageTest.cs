using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests on single phases of the garage, without the garage around them. Reads what they show, and presses
/// their buttons.
/// </summary>
public abstract class GarageTest : GameTest, IPhaseOwner
{
    protected GarageTest()
    {
        ScreenStage.Prepare();
        ScreenTemplate.Told = (method, values) =>
            Told.Add(string.Join(' ', [method.Name, .. values.Select(Name).OfType<string>()]));
    }

    /// <summary>
    /// The calls that phases have made to their listeners, who are <see cref="Nobody"/>, with their arguments.
    /// </summary>
    protected List<string> Told { get; } = [];

    /// <summary>The records with which phases have ended.</summary>
    protected List<IData> Ends { get; } = [];

    public override void Dispose()
    {
        ScreenTemplate.Told = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    void IPhaseOwner.OnEnd(IPhase sender, IData data) => Ends.Add(data);

    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    protected static T Nobody<T>()
        where T : class => ScreenTemplate.Nobody<T>();

    protected static T Screen<T>()
        where T : Component => SceneObject.FindAll<T>().Single();

    /// <summary>Makes a new truck with all its panels, in the player's garage.</summary>
    protected static Truck OwnTruck(string model = "truck_campfire")
    {
        Truck truck = TruckGenerator.MakeNewTruck(Info.ByKey<TruckInfo>(model), addDefaultPanels: true);
        Player.AddTruck(truck);
        return truck;
    }

    /// <summary>Parks a truck on ground, or it would fall while a test waits for it.</summary>
    protected static VehicleTruck Park(Truck truck)
    {
        foreach (var former in SceneObject.FindAll<VehicleTruck>()) // they would push each other about
            EngineObject.DestroyNow(former.SceneObject);
        ProvingGround.Make();
        return TestTrucks.Make(truck, Vector3.Zero, options: GameModeGarageBase.ParkedTruck);
    }

    protected static void Pass(float seconds = 0.2f) => EngineLoop.Advance(seconds);

    /// <summary>Presses a button as a player does: one that can't be used does nothing.</summary>
    protected static void Press(UiButton button)
    {
        if (button is { ActiveAndEnabled: true, IsInteractable: true, IsCovered: false })
            button.OnSubmit(new UiEvent());
        Pass(0.1f);
    }

    /// <summary>Presses the button that shows a text.</summary>
    protected static void Press(string text) =>
        Press(
            SceneObject
                .FindAll<UiText>()
                .Where(shown => shown.Text == text)
                .Select(static shown => shown.GetComponentInParents<UiButton>()!)
                .First()
        );

    protected static void GoTo(ScrollRectSnap shelf, int index)
    {
        shelf.MoveTo(index, immediate: true);
        Pass();
    }

    /// <summary>
    /// All texts and icons of a screen but for its shelf, the names of keys and what only says that something loads.
    /// What can't be pressed stands in brackets, "!" before what is red, and "*" behind what is chosen.
    /// </summary>
    protected static string Read(Component screen) =>
        Read(screen, static piece => !piece.GetComponentInParents<ScrollRectSnap>().Exists());

    /// <summary>Reads each entry of a shelf in the same way.</summary>
    protected static string[] ReadEntries(ScrollRectSnap shelf) =>
        [.. shelf.content.Children.Select(static entry => Read(entry.SceneObject.Rect!, static _ => true))];

    private static string? Name(object? value) =>
        value switch
        {
            DataInfo record => record.Info!.Key,
            Truck truck => truck.TruckName,
            int or bool or Enum => value.ToString(),
            _ => null,
        };

    private static string Read(Component screen, Func<Graphic, bool> counts) =>
        string.Join(
            "; ",
            screen
                .GetComponentsInChildren<Graphic>()
                .Where(piece => piece.Enabled && !piece.GetComponentInParents<DeviceHint>().Exists() && counts(piece))
                .Select(Describe)
                .Where(static text => text != "")
        );

    private static string Describe(Graphic piece)
    {
        string text = piece switch
        {
            UiText words => Plain(words.Text),
            UiImage when Enum.TryParse(piece.Name, out Icon icon) && icon != Icon.Spinner => $"[{icon}]",
            _ => "",
        };
        if (text == "")
            return "";
        if (IsDisabled(piece))
            text = $"({text})";
        return (piece.Color.Equals(ThemeColors.Bad) ? "!" : "") + text + (IsChosen(piece) ? "*" : "");
    }

    private static bool IsDisabled(Graphic piece) =>
        piece.GetComponentInParents<UiButton>() is { IsInteractable: false };

    private static bool IsChosen(Graphic piece) =>
        piece.GetComponentInParents<ButtonToggle>() is { Selected: true } and not PaintOrb;

    private static string Plain(string text) =>
        Regex.Replace(Regex.Replace(text, "<sprite name=([^>]*)>", "[$1]"), "<[^>]*>", "").Trim();
}
