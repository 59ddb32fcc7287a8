using FOZ.Content.Levels;
using FOZ.Content.Sounds;
using FOZ.Content.Sounds.Music;
using FOZ.Content.Trucks;

namespace FOZ.Content;

/// <summary>Tells the running game what it can build from its packages.</summary>
public static class GameContent
{
    /// <summary>Call it once after the engine has started and the packages are made.</summary>
    public static void Register()
    {
        PartTemplates.Register();
        BodyHulls.Register();
        TruckSounds.Register();
        GameSound.Register();
        GameMusic.Register();
        Breakables.Register();
    }
}
