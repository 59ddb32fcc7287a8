/*
 * Renders the songs into stored clips and sets up the player that uses them. Tasks gives one job
 * per song, which plays, levels and stores it, and one job for the audio settings. Register puts a
 * template in place whose callback builds the playlist from the stored clips. Both halves work
 * from the same table of songs and the same paths.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Pictures;
using JUXFramework;

namespace FOZ.Content.Sounds.Music;

/// <summary>Makes the songs, and the playlist that they are played from.</summary>
public sealed class GameMusic : IContentMaker
{
    private const string PlaylistName = "Default",
        Artist = "The Lugnut Prophets",
        Album = "Mud Hymns";
    private const float SongLoudness = -13f;

    // Songs are dense, and an engine some metres in front of the camera is not: at full volume they would drown it.
    private const float Volume = 0.4f;

    /// <summary>
    /// The first entry also becomes the first track in the settings, so order matters here. A title
    /// serves as task name, clip path and displayed track name.
    /// </summary>
    private static readonly (string Title, bool IsFavourite, Func<(Signal Left, Signal Right)> Play)[] songs =
    [
        ("Seven Foot Tyres", true, Songs.SevenFootTyres),
        ("Hold My Wrench", true, Songs.HoldMyWrench),
        ("Sunday in the Shed", false, Songs.SundayInTheShed),
        ("County Line", true, Songs.CountyLine),
        ("Axle Deep", false, Songs.AxleDeep),
    ];

    public IEnumerable<ContentTask> Tasks =>
        songs
            .Select(song => new ContentTask($"Song {song.Title}", bench =>
            {
                var (left, right) = song.Play();
                // The filter and fade change loudness, so they come before levelling. Both
                // channels go in together to keep their balance, and the results are read back
                // from left and right, which are changed in place.
                Loudness.Level(SongLoudness, left.HighPass(28f).Fade(0f, 4f), right.HighPass(28f).Fade(0f, 4f));
                short[] one = left.ToShorts(),
                    other = right.ToShorts(),
                    both = new short[one.Length * 2];
                // Interleaves the channels: sample 3 of the left goes to 6 and of the right to 7.
                // Both must be equally long, as they are when they come from one score.
                for (int i = 0; i < one.Length; i++)
                    (both[i * 2], both[i * 2 + 1]) = (one[i], other[i]);
                bench.AddSong(PathOf(song.Title), both);
            }))
            .Append(
                new ContentTask("Music choice", static bench =>
                    bench.AddData(
                        "Configs/" + typeof(AudioConfig).FullName,
                        new AudioConfig { defaultPlaylist = PlaylistName, firstTrack = songs[0].Title }
                    )
                )
            );

    /// <summary>Lets the audio service find the playlist.</summary>
    [StartUpStep]
    public static void Register() => TemplateStore.Register(PlaylistController.TemplatePath, static made =>
        {
            // The clips are loaded when this callback runs, not on registering, so the song tasks
            // must have stored them by then.
            var controller = made.AddComponent<PlaylistController>();
            controller.Playlists = [MakePlaylist()];
            controller.Volume = Volume;
        });

    /// <summary>Each start of the game begins with one of the favourites.</summary>
    private static Playlist MakePlaylist() =>
        new(
            PlaylistName,
            [
                .. songs.Select(song => new Song(song.Title, AssetStore.Load<PackedClip>(PathOf(song.Title))!)
                {
                    Metadata = new Dictionary<string, object>
                    {
                        ["TrackName"] = song.Title,
                        ["Artist"] = Artist,
                        ["Album"] = Album,
                        ["AlbumArtSource"] = AlbumCovers.MudHymns,
                        ["Favourite"] = song.IsFavourite,
                    },
                }),
            ]
        )
        {
            IsShuffled = true,
        };

    /// <summary>
    /// Storing and loading both go through here, so the two can't drift apart.
    /// </summary>
    private static string PathOf(string title) => $"Songs/{title}";
}
