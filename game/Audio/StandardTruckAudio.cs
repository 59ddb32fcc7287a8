using JUXFramework;

namespace FOZ;

/// <summary>A petrol engine with open pipes.</summary>
public class StandardTruckAudio(TruckEngine.ITruck truck, IAudio audio) : TruckAudio(truck, audio, TemplateName)
{
    public const string TemplateName = "StandardTruckAudio";
}
