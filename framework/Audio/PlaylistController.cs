using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The music of the game, kept while scenes come and go. The content registers a template under
/// <see cref="TemplatePath"/> with this component and its playlists.
/// </summary>
public sealed class PlaylistController : Component
{
    public const string TemplatePath = "Audio/PlaylistController";

    private PlaylistPlayer? player;

    public List<Playlist> Playlists = [];

    /// <summary>The volume of the songs when the player has turned the music up fully.</summary>
    public float Volume = 1f;

    public PlaylistPlayer Player => player ??= new PlaylistPlayer(Playlists) { Volume = Volume };

    /// <summary>Makes the controller, which lasts for the whole run.</summary>
    public static PlaylistController Make()
    {
        var made = TemplateStore.Make(TemplatePath);
        SceneList.Keep(made);
        return made.GetComponent<PlaylistController>()
            ?? throw new InvalidOperationException(
                $"The template \"{TemplatePath}\" has no {nameof(PlaylistController)}."
            );
    }

    protected override void OnDestroyed() => player?.Stop();
}
