using System.IO;
using EngineLayer;
using Xunit;
using Path = JUXFramework.IO.Path;

namespace FOZ.UnitTests;

public sealed class FilePathTests : HeadlessTest
{
    private static string Local(string path) => path.Replace('/', IOPath.DirectorySeparatorChar);

    [Theory]
    [InlineData("a//b/", "a/b")]
    [InlineData("a///b", "a//b")]
    [InlineData("/a", "/a")]
    public void PathsAreNormalised(string path, string expected) =>
        Assert.Equal(Local(expected), Path.GetNormalizedPath(Local(path)));

    [Theory]
    [InlineData("Assets/Resources/UI/Menu.txt", "UI/Menu.txt")]
    [InlineData("Assets/Resources/A/Resources/B", "B")]
    [InlineData("X/Y", "X/Y")]
    public void ResourcePathsStartBelowTheResourcesFolder(string path, string expected) =>
        Assert.Equal(Local(expected), Path.GetResourcesPath(path));

    [Fact]
    public void ProjectPathsConvertToAbsoluteAndBack()
    {
        string full = Path.GetAbsoluteProjectPath("ASSETS/Models/truck.fbx");
        Assert.Equal(IOPath.Combine(Folders.Packages, "Models", "truck.fbx"), full);
        Assert.Equal(Local("Assets/Models/truck.fbx"), Path.GetRelativeAssetPath(full));
        Assert.Equal(Local("Assets/Models/truck.fbx"), Path.GetAssetPath(full));
        Assert.Equal(Local("b/c d"), Path.GetRelativePath(Local("/x/a"), Local("/x/b/c d")));
    }

    [Fact]
    public void FoldersMoveWithEverythingInThem()
    {
        string from = Path.Combine(DataFolder, "from"),
            to = Path.Combine(DataFolder, "new", "to");
        Directory.CreateDirectory(Path.Combine(from, "deep", "empty"));
        File.WriteAllText(Path.Combine(from, "deep", "file"), "x");
        Path.Move(from, to);
        Assert.False(Path.Exists(from));
        Assert.Equal("x", File.ReadAllText(Path.Combine(to, "deep", "file")));
        Assert.True(Directory.Exists(Path.Combine(to, "deep", "empty")));
        Path.Delete(to);
        Path.Delete(to);
        Assert.Throws<FileNotFoundException>(() => Path.Copy(to, from));
    }
}
