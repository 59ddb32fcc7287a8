using JUXFramework.ThreadSafe;

namespace FOZ;

/// <summary>An editor shows the finest preset, whatever the machine.</summary>
public class GraphicsProfileEditor : GraphicsProfileMobileAdvanced
{
    public override string Name => "Editor";

    public override bool IsPlatformMatch() => Application.isEditor;

    public override bool IsCapabilityMatch() => true;
}
