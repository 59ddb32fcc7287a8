namespace EngineLayer;

/// <summary>What kind of thing an action was last moved by.</summary>
public enum BindingSourceType
{
    None = 0,
    Device = 1,
    Key = 2,
    Mouse = 3,
    Other = 4,
}
