using System.Collections.Generic;
using JUXFramework;

namespace FOZ.Content.Records;

/// <summary>Where the rules of tricks differ from their defaults, to suit our trucks.</summary>
public sealed class TrickRules : IContentMaker
{
    public IEnumerable<ContentTask> Tasks =>
    [
        new("Trick rules", static bench => bench.AddData("Configs/" + typeof(TrickConfig).FullName, new TrickConfig())),
    ];
}
