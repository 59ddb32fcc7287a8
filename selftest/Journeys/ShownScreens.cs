using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>
/// Finds what the player sees now, by name. A control is named by its field in the screen's component ("yesButton",
/// "slots[2]"), by its object's name or by any of its texts; the screen's name and a dot may precede each.
/// </summary>
public static class ShownScreens
{
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static IEnumerable<UI> Screens => SceneObject.FindAll<UI>().Where(IsShown);

    internal static IEnumerable<string> Names => Screens.Select(ui => NamesOf(ui).First()).Distinct();

    /// <summary>The controls that can be used now, those of the foremost screen first.</summary>
    internal static IEnumerable<Selectable> Controls =>
        Selectable
            .Active.Where(static control => control.IsInteractable && IsShown(control) && !control.IsCovered)
            .OrderByDescending(static control => control.GetComponentInParents<Canvas>()!.Root.Order);

    public static bool Shows(string screen) =>
        Screens.Any(ui => NamesOf(ui).Contains(screen, StringComparer.OrdinalIgnoreCase));

    public static bool ShowsText(string words) =>
        SceneObject
            .FindAll<UiText>()
            .Any(text =>
                text.Enabled && IsShown(text) && text.Text.Contains(words, StringComparison.OrdinalIgnoreCase)
            );

    /// <summary>
    /// Finds a control that can be used now. The names of fields take precedence over those of objects, and these over
    /// texts.
    /// </summary>
    public static Selectable? FindControl(string name)
    {
        Selectable[] controls = [.. Controls];
        Func<Selectable, IEnumerable<string>>[] kinds = [FieldsOf, control => [control.Name], TextsOf];
        return kinds
            .SelectMany(namesOf => controls.Where(control => namesOf(control).Any(own => Fits(control, own))))
            .FirstOrDefault();

        bool Fits(Selectable control, string own) =>
            name.Equals(own, StringComparison.OrdinalIgnoreCase)
            || (
                name.EndsWith("." + own, StringComparison.OrdinalIgnoreCase)
                && OwnersOf(control)
                    .SelectMany(NamesOf)
                    .Contains(name[..^(own.Length + 1)], StringComparer.OrdinalIgnoreCase)
            );
    }

    /// <summary>Lists mode, phase, screens and controls, for writing a script or finding out why it failed.</summary>
    public static string Describe() =>
        string.Join(
            '\n',
            $"  mode: {GameModeMachine.Mode?.GetType().Name}{(GameModeMachine.IsLoading ? " (loading the next)" : "")}",
            $"  phase: {Phase.GetActivePhase()?.GetType().FullName}",
            $"  screens: {string.Join(", ", Names)}",
            $"  controls: {string.Join(", ", Controls.Select(Describe))}"
        );

    private static string Describe(Selectable control) =>
        (control.IsSelected ? "*" : "")
        + (FieldsOf(control).FirstOrDefault() ?? control.Name)
        + (TextsOf(control).FirstOrDefault() is { } text ? $" \"{text}\"" : "");

    private static bool IsShown(Component piece) =>
        piece.SceneObject.ActiveInTree
        && piece.GetComponentInParents<Canvas>() is { ActiveAndEnabled: true, Root.ActiveAndEnabled: true };

    private static string[] NamesOf(UI ui)
    {
        string type = ui.GetType().Name;
        return
        [
            ui.Name[(ui.Name.LastIndexOf('/') + 1)..],
            ui.Name,
            type,
            type.EndsWith("UI", StringComparison.Ordinal) ? type[..^2] : type,
        ];
    }

    private static IEnumerable<UI> OwnersOf(Selectable control) =>
        control.Placement.Traverse(place => place.Parent).SelectMany(place => place.GetComponents<UI>());

    // The texts in a list belong to its entries.
    private static IEnumerable<string> TextsOf(Selectable control) =>
        control is ScrollRectSelectable
            ? []
            : control.GetComponentsInChildren<UiText>().Select(text => text.Text).Where(text => text.Length > 0);

    private static IEnumerable<string> FieldsOf(Selectable control)
    {
        foreach (var ui in OwnersOf(control))
        {
            var types = ui.GetType().Traverse(type => type.BaseType).TakeWhile(type => type != typeof(UI));
            foreach (var field in types.SelectMany(type => type.GetFields(OwnFields)))
            {
                string name = field.Name.TrimStart('<').Split('>')[0]; // a property's field is called "<Name>k__BackingField"
                object? value = field.GetValue(ui);
                if (Means(value, control))
                    yield return name;
                if (value is not IList list)
                    continue;
                for (int i = 0; i < list.Count; i++)
                    if (Means(list[i], control))
                        yield return $"{name}[{i}]";
            }
        }
    }

    // In the options, a field holds the row that contains the control.
    private static bool Means(object? value, Selectable control) =>
        (value as SceneObject ?? (value is Component part && part.Exists() ? part.SceneObject : null)) is { } named
        && named.Exists()
        && (value is Selectable or not RectPlacement)
        && named.GetComponentInChildren<Selectable>() == control;
}
