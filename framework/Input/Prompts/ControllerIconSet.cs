using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

public abstract class ControllerIconSet(string spriteSheet) : IDeviceStyleIconSet
{
    private SpriteAtlas? cachedAtlas;

    public virtual InputDeviceStyle Style => InputDeviceStyle.None;

    public virtual Sprite GetIcon(ActionableType actionType)
    {
        string name = actionType switch
        {
            ActionableType.Action1 => "action1", // two names each, of which either could come out
            ActionableType.Action2 => "action2",
            _ => actionType.ToString().ToLowerInvariant(),
        };
        cachedAtlas ??= SpriteAtlas.FromResource(spriteSheet);
        try
        {
            return cachedAtlas[name];
        }
        catch (InvalidOperationException error)
        {
            throw new KeyNotFoundException($"You are trying to assign an icon for action {actionType} on device style {GetType().Name} "
                + "but there is no associated sprite or it is named incorrectly.", error);
        }
    }
}

public sealed class DefaultControllerIconSet() : ControllerIconSet("default_icon_set");

public sealed class Xbox360ControllerIconSet() : ControllerIconSet("xbox360_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.Xbox360;
}

public sealed class XboxOneControllerIconSet() : ControllerIconSet("xboxOne_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.XboxOne;
}

public sealed class PlaystationThreeControllerIconSet() : ControllerIconSet("playstation3_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.PlayStation3;
}

public sealed class PlaystationFourControllerIconSet() : ControllerIconSet("playstation4_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.PlayStation4;
}
