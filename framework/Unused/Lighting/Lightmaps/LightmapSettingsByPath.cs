namespace JUXFramework;

/// <summary>Sets how much room objects get in baked lightmaps.</summary>
public class LightmapSettingsByPath : LightmapCallback
{
    public ScaleGroup[] groups = [];

    public class ScaleGroup
    {
        /// <summary>A part of the paths of the objects that the scale applies to.</summary>
        public string search = "";
        public float scale;
    }
}
