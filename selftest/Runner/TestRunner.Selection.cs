/*
 * Turns a path and a domain into the queue of tests for a run. Fixtures are filtered and ordered
 * first, then the tests within each, so a fixture's priority outranks the order of its tests. The
 * group and test names built here are also the keys under which the runner stores its results, so
 * changing them changes both selection and reporting.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace JUXFramework.Testing;

// Which tests run, and in what order.
public sealed partial class TestRunner
{
    private const BindingFlags OwnMethods =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    internal Queue<TestInfo> GetQueuedTests(string path, TestDomain domain)
    {
        path = path.Replace('\\', '/').TrimEnd(toRemove: "/");
        int firstMark = path.IndexOf("/#", StringComparison.Ordinal),
            lastMark = path.LastIndexOf("/#", StringComparison.Ordinal);
        var (group, testName) = firstMark < 0 ? (path, "") : (path[..lastMark], path[(firstMark + 2)..]);
        if (testName.Length == 0)
            group += "/*";
        // The queue is filled at once, so the selection is fixed before the first test runs.
        return new(GetOrderedFixtures(domain).SelectMany(fixture => GetOrderedTests(fixture, group, testName)));
    }

    /// <summary>
    /// Abstract classes are left out because the runner has to create an object. Fixtures of equal
    /// priority keep the order of the candidates, as the sort is stable.
    /// </summary>
    private IEnumerable<TestFixtureInfo> GetOrderedFixtures(TestDomain domain) =>
        candidates
            .Where(type => !type.IsAbstract && type.HasAttribute<TestFixtureAttribute>(inherit: false))
            .Select(type => new TestFixtureInfo(type))
            .Where(fixture => fixture.CanRunInPlatformDomain(domain))
            .OrderByDescending(fixture => fixture.parameters.priority);

    /// <summary>
    /// Lower numbers run first. The default order is int.MaxValue, so tests without one come last,
    /// in the order they were found.
    /// </summary>
    private static IEnumerable<TestInfo> GetOrderedTests(TestFixtureInfo fixture, string group, string testName) =>
        fixture
            .fixtureType.GetAllMethods(OwnMethods)
            .Where(method =>
                method.HasAttribute<TestAttribute>(inherit: false) && TestMatchesPath(method, group, testName)
            )
            .Select(method => new TestInfo(method, fixture))
            .OrderBy(test => test.attributes.order);

    private static bool TestMatchesPath(MethodInfo test, string group, string testName) =>
        testName.Length == 0
            ? (GetGroupName(test) + "/").MatchesPath(group)
            : GetTestName(test) == testName && GetGroupName(test).MatchesPath(group);

    /// <summary>
    /// Uses the class that declares the method, so a test inherited by two fixtures gets the same
    /// group in both.
    /// </summary>
    private static string GetGroupName(MethodInfo method) =>
        $"{method.DeclaringType!.Namespace}.{method.DeclaringType.GetNameWithoutGenericArity()}".Replace('.', '/');

    /// <summary>
    /// A test in a generic class built on int is named "Name (System.Int32)", which keeps it apart
    /// from the same test on another type.
    /// </summary>
    private static string GetTestName(MethodInfo method) =>
        method.DeclaringType!.GenericTypeArguments is [var first, ..] ? $"{method.Name} ({first})" : method.Name;

    public sealed class TestFixtureInfo(Type fixtureType)
    {
        public readonly Type fixtureType = fixtureType;
        /// <summary>
        /// Requires the attribute to be present, which GetOrderedFixtures has checked beforehand.
        /// </summary>
        public readonly TestFixtureAttribute parameters = fixtureType.GetAttribute<TestFixtureAttribute>(
            inherit: false
        )!;
        public readonly MethodInfo? setUp = Find<SetUpAttribute>(fixtureType),
            tearDown = Find<TearDownAttribute>(fixtureType);

        public bool CanRunInPlatformDomain(TestDomain domain) => parameters.environment.HasFlag(domain);

        /// <summary>
        /// Takes the first marked method and ignores further ones; null means the fixture has none.
        /// </summary>
        private static MethodInfo? Find<T>(Type type)
            where T : Attribute =>
            type.GetAllMethods(OwnMethods).FirstOrDefault(method => method.HasAttribute<T>(inherit: false));
    }

    public sealed class TestInfo(MethodInfo method, TestFixtureInfo fixture)
    {
        public readonly MethodInfo method = method;
        /// <summary>
        /// Shared by the fixture's tests; it describes the class, while the object is made anew for
        /// each test.
        /// </summary>
        public readonly TestFixtureInfo fixture = fixture;
        public readonly TestAttribute attributes = method.GetAttribute<TestAttribute>(inherit: false)!;
        public readonly Type? expectedException = method
            .GetAttribute<ExpectedExceptionAttribute>(inherit: false)
            ?.exceptionType;
        public readonly bool requiresManualPass = method.HasAttribute<RequiresManualPassAttribute>(inherit: false);

        public bool succeedOnException => expectedException is not null;
        public bool failOnError => attributes.failOnError;
    }
}
