using System;
using JUXFramework;

namespace FOZ;

/// <summary>No truck has a diesel engine, and there are no sounds for one: it can't be made.</summary>
public class DieselTruckAudio(TruckEngine.ITruck truck, IAudio audio) : TruckAudio(truck, audio, Template())
{
    private static string Template() => throw new NotImplementedException();
}
