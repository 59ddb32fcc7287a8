using EngineLayer;

namespace JUXFramework;

/// <summary>Makes the screen the device in use as soon as it is touched.</summary>
public sealed class TouchProfile : DeviceProfile
{
    public TouchProfile()
    {
        Name = "Touch";
        SupportedPlatforms = ["Windows", "OSX", "Android", "iOS"];
        ButtonMappings =
        [
            new()
            {
                Handle = "Left Click",
                Target = InputControl.None,
                Source = new TouchSource(),
            },
        ];
    }
}
