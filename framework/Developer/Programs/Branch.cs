namespace JUXFramework;

/// <summary>A branch of the source control, such as /main/feature.</summary>
public record Branch(string Name, int ID, int LastCommit)
{
    public string FolderName => Name.TrimStart('/').Replace('/', '_');
}
