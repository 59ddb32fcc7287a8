using Xunit;

// The engine, its clocks and its scenes exist once per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("FOZ.UnitTests.ClassesByName", "FOZ.UnitTests.Common")]
