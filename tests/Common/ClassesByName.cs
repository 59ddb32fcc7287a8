using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using Xunit.Abstractions;

namespace FOZ.UnitTests;

/// <summary>The runner would shuffle the classes. They share one engine, so a failure could then not be had a second time.</summary>
public sealed class ClassesByName : ITestCollectionOrderer
{
    /// <param name="console">The runner hands it to whoever takes part in a run.</param>
    public ClassesByName(IMessageSink console) => TestContent.Console = console;

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
