/*
 * Checks the dependency container: how bindings are resolved, which constructor is used, how long
 * instances live and which exception each misuse raises. Services are bound to a factory or a type
 * and then requested with Get or GetAsync, depending on whether the factory is asynchronous. The
 * small nested classes form a chain in which Profile needs a Database and Database needs an
 * IStorage. The log records when the asynchronous factories run.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ContextTests : HeadlessTest
{
    private readonly List<string> log = [];
    /// <summary>
    /// A new context for each test that doesn't become the current one, so bindings don't carry
    /// over from one test to the next.
    /// </summary>
    private readonly Context context = new Services();

    [Fact]
    public void ServicesStartInOrderOfTheirDependencies()
    {
        EnterMainThread();
        context
            .Bind<IStorage>(async () =>
            {
                log.Add("storage begins");
                // Suspends the factory halfway, so that the second request arrives while the first
                // is still being served.
                await Task.Yield();
                log.Add("storage");
                return new Storage();
            })
            .AsSingleton();
        context
            .Bind<Database>(async () =>
            {
                // The order of start-up comes from this await, not from the order of the bindings.
                var storage = await context.GetAsync<IStorage>();
                log.Add("database");
                return new Database(storage);
            })
            .AsSingleton();
        context.Bind<Profile>().AsSingleton();
        Assert.Contains(
            "You must use Context.GetAsync<T>",
            Assert.Throws<IoCExceptionNotSupported>(context.Get<IStorage>).Message
        );
        // Profile itself is bound synchronously, but its constructor needs the asynchronous
        // Database. The refusal therefore arrives wrapped in an activation error.
        Assert.IsType<IoCExceptionNotSupported>(
            Assert.Throws<IoCBindingActivationException>(context.Get<Profile>).InnerException
        );

        Task<Database> one = context.GetAsync<Database>(),
            two = context.GetAsync<Database>();
        // Both requests are under way, yet the storage factory has begun once: the second request
        // joined the first.
        Assert.Equal(["storage begins"], log);
        Assert.Same(RunUntilDone(one), RunUntilDone(two));
        Assert.Equal(["storage begins", "storage", "database"], log);
        // Once the asynchronous singleton exists, a plain Get can hand it to Profile's
        // constructor.
        Assert.Same(one.Result, context.Get<Profile>().Database);
        Assert.Same(context.Get<Profile>(), context.Get<Profile>());
        // The reverse is refused too: GetAsync doesn't serve a synchronous binding.
        Assert.Throws<IoCExceptionNotSupported>(() => RunUntilDone(context.GetAsync<Profile>()));
    }

    [Fact]
    public void TheLongestConstructorWhoseArgumentsAreBoundIsTaken()
    {
        context.Bind<Truck>();
        // With none of the arguments bound, the constructor without parameters is left. Each
        // further binding makes a longer one usable, without binding Truck again.
        Assert.Equal("", context.Get<Truck>().Parts);
        context.Bind<IStorage, Storage>();
        Assert.Equal("storage", context.Get<Truck>().Parts);
        context.Bind(() => new Database(new Storage()));
        Assert.Equal("storage database", context.Get<Truck>().Parts);
        // Without AsSingleton, each request builds a new instance.
        Assert.NotSame(context.Get<Truck>(), context.Get<Truck>());
    }

    [Fact]
    public void OnlyASynchronousServiceIsRetriedAfterFailing()
    {
        EnterMainThread();
        int attempts = 0;
        // The first call throws at attempt 1 and the second succeeds at attempt 2, so a failure
        // must not be kept as the singleton's result.
        context.Bind<Storage>(() => ++attempts < 2 ? throw new FormatException() : new Storage()).AsSingleton();
        Assert.IsType<FormatException>(
            Assert.Throws<IoCBindingActivationException>(context.Get<Storage>).InnerException
        );
        Assert.NotNull(context.Get<Storage>());

        context
            .Bind<IStorage>(() => Task.FromException<IStorage>(new FormatException(attempts++.ToString())))
            .AsSingleton();
        Assert.Throws<FormatException>(() => RunUntilDone(context.GetAsync<IStorage>()));
        Assert.Throws<FormatException>(() => RunUntilDone(context.GetAsync<IStorage>()));
        // The asynchronous factory raised the count from 2 to 3 once; the second request got the
        // same failed task back.
        Assert.Equal(3, attempts);

        context.Bind(() => Task.FromResult(new Truck())); // a new one for each request; plain requests can't wait for it
        Assert.Throws<IoCExceptionNotSupported>(context.Get<Truck>);
        RunUntilDone(context.GetAsync<Truck>());
        // A finished request doesn't make this binding usable for Get; what changes is the type of
        // the exception.
        Assert.Throws<IoCBindingActivationException>(context.Get<Truck>);
    }

    [Fact]
    public void RequestingAnUnboundServiceThrows()
    {
        EnterMainThread();
        // An empty context throws even though a fallback is given. As soon as anything is bound,
        // TryGet returns the fallback for a missing type, and doesn't bind it.
        Assert.Throws<IoCExceptionTypeNothingBound>(() => context.TryGet(() => new Storage()));
        context.Bind<Storage>();
        Assert.Throws<IoCExceptionTypeNotBound>(context.Get<Truck>);
        Assert.Throws<IoCExceptionTypeNotBound>(() => RunUntilDone(context.GetAsync<Truck>()));
        var spare = new Truck();
        Assert.Same(spare, context.TryGet(() => spare));
        Assert.False(context.IsBound<Truck>());
    }

    private interface IStorage;

    private sealed class Storage : IStorage;

    private sealed class Database(IStorage storage)
    {
        public IStorage Storage => storage;
    }

    private sealed class Profile(Database database)
    {
        public Database Database => database;
    }

    private sealed class Truck
    {
        public readonly string Parts = "";

        public Truck() { }

        /// <summary>
        /// An empty text stands for a wrong argument, so a null passed in would fail the assertion.
        /// </summary>
        public Truck(IStorage storage) => Parts = storage is null ? "" : "storage";

        /// <summary>
        /// Neither storage is a singleton in that test, so the one passed in must differ from the
        /// database's own.
        /// </summary>
        public Truck(IStorage storage, Database database) =>
            Parts = storage == database.Storage ? "" : "storage database";
    }

    private sealed class Services() : Context(isCurrentContext: false);
}
