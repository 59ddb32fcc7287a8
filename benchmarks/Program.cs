using System;

Console.WriteLine("FOZ");
