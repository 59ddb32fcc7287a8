using System;
using System.Collections.Generic;
using FOZ.SelfTest;

// Pictures of gallery scenes: name, file, and settings such as size=1280x720 level=250 frames=100.
if (args.Length < 2)
{
    Console.WriteLine($"Usage: <scene> <file.png> [size=1280x720] [level=250|500|750|1000] [scale=1] [frames=0]\nScenes: {string.Join(", ", Gallery.Names)}");
    return 1;
}

var settings = new Dictionary<string, string>();
foreach (string setting in args[2..])
    if (setting.Split('=') is [var key, var value]) settings[key] = value;
string[] size = settings.GetValueOrDefault("size", "1280x720").Split('x');
Gallery.Photograph(args[0], args[1], int.Parse(size[0]), int.Parse(size[1]), settings);
return 0;
