using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using Xunit.Abstractions;

namespace FOZ.UnitTests;

/// <summary>
/// Runs the test classes in a fixed order. The runner would shuffle them, and since they share one engine, a failure
/// could then not be reproduced.
/// </summary>
public sealed class ClassesByName : ITestCollectionOrderer
{
    /// <param name="console">The runner hands it to everything that takes part in a run.</param>
    public ClassesByName(IMessageSink console) => TestContent.Console = console;

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
