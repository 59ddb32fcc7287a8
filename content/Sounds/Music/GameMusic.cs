using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Sounds.Music;

/// <summary>Makes the songs, and the playlists that they are played from.</summary>
public sealed class GameMusic : IContentMaker
{
    public const string Driving = "Driving", Garage = "Garage";

    private const string Artist = "The Lugnut Prophets", Album = "Mud Hymns";
    private const float SongLoudness = -13f;

    private static readonly (string Title, string Playlist, Func<(Signal Left, Signal Right)> Play)[] songs =
    [
        ("Seven Foot Tyres", Driving, Songs.SevenFootTyres),
        ("Hold My Wrench", Driving, Songs.HoldMyWrench),
        ("Sunday in the Shed", Garage, Songs.SundayInTheShed),
    ];

    public IEnumerable<ContentTask> Tasks => songs.Select(song => new ContentTask($"Song {song.Title}", bench =>
    {
        var (left, right) = song.Play();
        Loudness.Level(SongLoudness, left.HighPass(28f).Fade(0f, 4f), right.HighPass(28f).Fade(0f, 4f));
        short[] one = left.ToShorts(), other = right.ToShorts(), both = new short[one.Length * 2];
        for (int i = 0; i < one.Length; i++) (both[i * 2], both[i * 2 + 1]) = (one[i], other[i]);
        bench.AddSong(PathOf(song.Title), both);
    })).Append(new ContentTask("Music choice", static bench => bench.AddData("Configs/" + typeof(AudioConfig).FullName,
        new AudioConfig { defaultPlaylist = songs[0].Playlist, firstTrack = songs[0].Title })));

    /// <summary>Lets the audio service find the playlists.</summary>
    public static void Register() => TemplateStore.Register(PlaylistController.TemplatePath,
        static made => made.AddComponent<PlaylistController>().Playlists = [.. Playlists()]);

    /// <summary>One list to drive to, and one for the garage.</summary>
    private static Playlist[] Playlists() => [.. songs.GroupBy(song => song.Playlist).Select(list => new Playlist(list.Key,
        [.. list.Select(song => new Song(song.Title, AssetStore.Load<PackedClip>(PathOf(song.Title))!)
        {
            Metadata = new Dictionary<string, object> { ["TrackName"] = song.Title, ["Artist"] = Artist, ["Album"] = Album },
        })]))];

    /// <summary>Null for what is no song.</summary>
    public static string? PlaylistOf(string title) => Array.Find(songs, song => song.Title == title).Playlist;

    private static string PathOf(string title) => $"Songs/{title}";
}
