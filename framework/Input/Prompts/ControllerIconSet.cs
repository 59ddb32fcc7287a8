/*
 * Finds the picture for a button by its name in a sprite atlas, which is loaded on first use and
 * kept. Derived sets supply the atlas's name and the Style by which Actionables chooses among
 * them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

public abstract class ControllerIconSet(string spriteSheet) : IDeviceStyleIconSet
{
    private SpriteAtlas? cachedAtlas;

    public virtual InputDeviceStyle Style => InputDeviceStyle.None;

    public virtual Sprite GetIcon(ActionableType actionType)
    {
        // Sprites must be named in lower case without separators: LeftBumper looks for
        // "leftbumper".
        string name = actionType switch
        {
            ActionableType.Action1 => "action1", // the enumeration has two names for each, and ToString could return either
            ActionableType.Action2 => "action2",
            _ => actionType.ToString().ToLowerInvariant(),
        };
        // Pictures that were unloaded are fetched again.
        if (cachedAtlas?.Sprites.FirstOrDefault().Exists() != true)
            cachedAtlas = SpriteAtlas.FromResource(spriteSheet);
        // A failed lookup is passed on as an error that names the button and the set.
        try
        {
            return cachedAtlas[name];
        }
        catch (InvalidOperationException error)
        {
            throw new KeyNotFoundException(
                $"You are trying to assign an icon for action {actionType} on device style {GetType().Name} "
                    + "but there is no associated sprite or it is named incorrectly.",
                error
            );
        }
    }
}
