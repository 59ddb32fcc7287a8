/// <summary>
/// Holds nothing: the names and descriptions of parts stand in the language tables with all other texts.
/// </summary>
public class PartInfoLocalizations
{
    public PartInfoLocalizations(string partNamesPath, string partDescriptionsPath) { }
}
