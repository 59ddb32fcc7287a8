namespace JUXFramework;

/// <summary>Which source files get which pragma from the <see cref="PragmaWriter"/>.</summary>
public class PragmaConfig : Config
{
    public PathPragma?[] groups = new PathPragma?[1];

    public class PathPragma
    {
        public string path = "",
            type = "",
            args = "";
    }
}
