namespace FOZ;

/// <summary>The entry of a list that takes a part off.</summary>
public class PartResourceEmptyBody() : PartResource(null, null, 0)
{
    public override string GetResourcePath() => "Empty/Body_LOD0";
}
