using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>The client of the developers' REST backend. Every request is sent as soon as it is created.</summary>
public static class DreamFactory
{
    private static DreamFactoryConfig? config;

    static DreamFactory() => ShutDown.Add(() => config = null);

    /// <summary>The backend answered with an error status.</summary>
    public class HttpException(string error, long responseCode, string errorMessage)
        : Exception($"{error} [code {responseCode}]: {errorMessage}")
    {
        public readonly long responseCode = responseCode;
        public readonly string errorMessage = errorMessage;
    }

    /// <summary>The backend didn't answer.</summary>
    public class NetworkException(string error, string information) : Exception($"{error}: {information}");

    /// <summary>The backend's answer can't be read as the requested type.</summary>
    public class TypeException(string message, Exception? innerException) : Exception(message, innerException);

    internal static DreamFactoryConfig Settings
    {
        get => config ??= Config.Get<DreamFactoryConfig>();
        set => config = value;
    }

    public static Request<DreamFactoryLogin> Authenticate(string email, string password) =>
        new(Address("user", ["session"]), null, "POST", JSONWriter.ToJson(new { email, password }));

    public static Request<DreamFactoryAppLogin> Authenticate(string email, string password, string? apiKey) =>
        Post<DreamFactoryAppLogin>(JSONWriter.ToJson(new { email, password }), apiKey, "user", "session");

    public static Request<T> Get<T>(string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null);

    public static Request<T> Get<T>(
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session);

    public static Request<T> Post<T>(string json, string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null, "POST", json);

    public static Request<T> Post<T>(
        string json,
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session, "POST", json);

    public static Request<T> Post<T>(byte[] data, string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null, "POST", data);

    public static Request<T> Post<T>(
        byte[] data,
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session, "POST", data);

    public static Request<T> Put<T>(string json, string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null, "PUT", json);

    public static Request<T> Put<T>(
        string json,
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session, "PUT", json);

    public static Request<T> Put<T>(byte[] data, string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null, "PUT", data);

    public static Request<T> Put<T>(
        byte[] data,
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session, "PUT", data);

    public static Request<T> Patch<T>(string json, string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null, "PATCH", json);

    public static Request<T> Patch<T>(
        string json,
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session, "PATCH", json);

    public static Request<T> Delete<T>(string json, string? apiKey, string serviceName, params string?[] servicePath) =>
        new(Address(serviceName, servicePath), apiKey, null, "DELETE", json);

    public static Request<T> Delete<T>(
        string json,
        string? apiKey,
        DreamFactoryLogin? session,
        string serviceName,
        params string?[] servicePath
    ) => new(Address(serviceName, servicePath), apiKey, session, "DELETE", json);

    private static Uri Address(string serviceName, string?[] servicePath) =>
        Settings.URL.Append(["/api/v2/", serviceName, .. servicePath]);
}
