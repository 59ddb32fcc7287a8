namespace JUXFramework;

/// <summary>Tells a bake how much room in its pictures objects get.</summary>
public class LightmapSettingsByPath : LightmapCallback
{
    public ScaleGroup[] groups = [];

    public class ScaleGroup
    {
        /// <summary>A part of the path of the objects that are meant.</summary>
        public string search = "";
        public float scale;
    }
}
