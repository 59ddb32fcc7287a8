using System;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// Single changes in one call. Those on a database are a transaction of their own; those on a transaction leave the
/// commit to the caller.
/// </summary>
public static class DatabaseExtensions
{
    public static void Upsert<T>(this Database database, IEnumerable<T> datas)
        where T : IIndex => database.Transact(t => t.Upsert(datas));

    public static void Upsert<T>(this Database database, T data)
        where T : IIndex => database.Upsert<T>([data]);

    public static void Upsert<T>(this Database.ITransaction transaction, T data)
        where T : IIndex => transaction.Upsert<T>([data]);

    public static void Delete<T>(this Database database, IEnumerable<int> indexes)
        where T : IIndex => database.Transact(t => t.Delete<T>(indexes));

    public static void Delete<T>(this Database database, int index)
        where T : IIndex => database.Delete<T>([index]);

    public static void Delete<T>(this Database.ITransaction transaction, int index)
        where T : IIndex => transaction.Delete<T>([index]);

    public static void Delete<T>(this Database database, IEnumerable<T> datas)
        where T : IIndex => database.Transact(t => t.Delete(datas));

    public static void Delete<T>(this Database database, T data)
        where T : IIndex => database.Delete<T>([data]);

    public static void Delete<T>(this Database.ITransaction transaction, T data)
        where T : IIndex => transaction.Delete<T>([data]);

    public static void Drop<T>(this Database database)
        where T : IIndex => database.Transact(t => t.Drop<T>());

    /// <summary>
    /// Records and commits as one transaction. When recording fails nothing is stored, and later saves go on.
    /// </summary>
    public static void Transact(this Database database, Action<Database.ITransaction> record)
    {
        Database.ITransaction transaction = database.BeginTransaction();
        try
        {
            record(transaction);
        }
        catch
        {
            database.KillCurrentTransaction(); // left open, it would block every later save
            throw;
        }
        transaction.Commit();
    }
}
