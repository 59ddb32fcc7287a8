using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The layout of one screen; derive from <see cref="ScreenTemplate{T}"/>. Every such class in the game is found
/// automatically, also for the pictures and the tests of all screens.
/// </summary>
public abstract class ScreenTemplate(string path, ScreenKind kind)
{
    private static readonly Lazy<ScreenTemplate[]> all = new(static () =>
        [
            .. typeof(ScreenTemplate)
                .Assembly.GetTypes()
                .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(ScreenTemplate)))
                .Select(static type => (ScreenTemplate)Activator.CreateInstance(type)!)
                .OrderBy(static template => template.Path, StringComparer.Ordinal),
        ]
    );

    public static IReadOnlyList<ScreenTemplate> All => all.Value;

    /// <summary>Called when a sample calls <see cref="Nobody"/>, with the method and its arguments.</summary>
    internal static Action<MethodInfo, object?[]>? Told { get; set; }

    /// <summary>The path by which the menu class asks for the template, such as "UI/ConfirmDialog".</summary>
    public string Path => path;

    public ScreenKind Kind => kind;

    /// <summary>Higher ones are drawn over lower ones; among equals, the one that was shown last.</summary>
    protected virtual int Order => kind == ScreenKind.Popup ? ScreenOrder.Popup : ScreenOrder.Screen;

    /// <summary>The screen as a player might meet it, for pictures and tests. It need not be shown yet.</summary>
    public abstract IMenu Sample();

    internal abstract void Make(SceneObject root);

    /// <summary>A listener for a sample or a test: it does nothing, whatever it is told.</summary>
    protected internal static TListener Nobody<TListener>()
        where TListener : class => DispatchProxy.Create<TListener, Deaf>();

    /// <returns>What the layout goes into.</returns>
    private protected RectPlacement Frame(SceneObject root)
    {
        root.Layer = LayerTable.UI;
        if (kind == ScreenKind.Piece)
            return root.Rect!;
        var screen = root.Screen(Order);
        if (kind == ScreenKind.Hud)
            return screen;

        root.AddComponent<ControlFocus>();
        if (kind == ScreenKind.Popup)
        {
            screen.Glass().GetComponent<UiBlur>()!.Color = Color.Hex(0xA4A9B3); // the popup dims what lies behind too
            root.AddComponent<StateAnimator>().Plan = ThemeMotions.Popup();
        }

        var sheet = screen.Piece(ThemeMotions.Sheet);
        if (kind == ScreenKind.Screen)
            sheet.SceneObject.AddComponent<Entrance>();
        return sheet;
    }

#pragma warning disable CA1852 // the proxy derives from it
    private class Deaf : DispatchProxy
#pragma warning restore CA1852
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            Told?.Invoke(targetMethod!, args ?? []);
            return targetMethod!.ReturnType switch
            {
                var type when type == typeof(Task) => Task.CompletedTask,
                var type when type.IsValueType && type != typeof(void) => Activator.CreateInstance(type),
                _ => null,
            };
        }
    }
}
