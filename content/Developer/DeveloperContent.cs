using System.Collections.Generic;
using JUXFramework;

namespace FOZ.Content.Developer;

/// <summary>
/// The inspector's page, and the settings of the developers' services. Those are empty: no build carries an address or
/// a key.
/// </summary>
public sealed class DeveloperContent : IContentMaker
{
    public IEnumerable<ContentTask> Tasks => [new("Developer tools", static bench =>
            {
                bench.AddFile(RemoteIDE.PagePath + ".txt", bench.ReadSource("Developer/Inspector.html"));
                Config[] configs =
                [
                    new DreamFactoryConfig(),
                    new MongoDBConfig(),
                    new RemoteActionsConfig(),
                    new JenkinsConfig(),
                    new PragmaConfig(),
                ];
                foreach (Config config in configs)
                    bench.AddData("Configs/" + config.GetType().FullName, config);
            })];
}
