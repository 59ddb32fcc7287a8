using EngineLayer;
using JUXFramework;

namespace FOZ;

public abstract class OptionsPageUI : UI
{
    public UiText title = null!;

    /// <summary>The rows, one for each option of the page's <see cref="OptionList{T}"/>, in its order.</summary>
    public OptionsMenuRowComponent[] options = [];
}
