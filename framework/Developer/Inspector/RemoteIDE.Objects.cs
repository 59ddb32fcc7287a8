using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JUXFramework;

// The scene tree and the fields of its components. An object is identified by the id of its placement.
public sealed partial class RemoteIDE
{
    private readonly LiveJson fields = new();

    public sealed class Record
    {
        public int recid;
        public string? name;
        public Children? w2ui;
    }

    public sealed class Children
    {
        public Record[] children = [];
    }

    public sealed class Inspector
    {
        public string? text;
        public int id;
        public string? json;
    }

    public static IEnumerable<Placement> GetChildTransforms(Placement node)
    {
        for (int i = 0; i < node.Children.Count; i++)
            yield return node.Children[i];
    }

    /// <summary>Adds the nodes, with everything below them, as children of the record.</summary>
    public static Record GetChildren(Record record, IEnumerable<Placement> nodes)
    {
        record.w2ui = new Children
        {
            children =
            [
                .. nodes.Select(node =>
                    GetChildren(new Record { recid = node.Id, name = node.SceneObject.Name }, GetChildTransforms(node))
                ),
            ],
        };
        return record;
    }

    // The scene of kept objects, which include the inspector itself, comes last.
    private static async Task<Response?> Hierarchy(Request request) =>
        Response.AsJson(
            await ZorvThread.Invoke(() =>
                SceneList
                    .Loaded.Select(scene =>
                        GetChildren(
                            new Record { recid = scene.Number, name = scene.Name },
                            scene.Roots.Select(root => root.Placement)
                        )
                    )
                    .ToArray()
            )
        );

    private Task<Response?> Inspect(Request request) =>
        ZorvThread.Invoke<Response?>(() =>
        {
            int id = request.Query<int>("instanceid");
            if (id == Placement.Id || FindActive(id) is not { } target)
                return Response.OK;
            return Response.AsJson(
                ScriptsOf(target)
                    .Select(script => new Inspector
                    {
                        text = script.GetType().FullName,
                        id = script.Id,
                        json = fields.Write(script),
                    })
                    .ToArray()
            );
        });

    private async Task<Response?> Apply(Request request)
    {
        string json = await request.ReadText();
        int instanceId = request.Query<int>("instanceId"),
            componentId = request.Query<int>("componentId");
        return await ZorvThread.Invoke(() =>
        {
            Bug.SetTag("propertiesChanged", "true", TagGroup);
            Component? script = FindActive(instanceId) is { } target
                ? ScriptsOf(target).FirstOrDefault(other => other.Id == componentId)
                : null;
            if (script == null)
                return Response.AsError("Unable to locate target");
            try
            {
                fields.ReadOver(script, WithoutUnchanged(script, json));
            }
            catch (Exception error)
            {
                EngineLog.Error($"Unable to overwrite {instanceId}:{componentId} with '{json}'");
                EngineLog.Exception(error);
            }
            return Response.OK;
        });
    }

    private Task<Response?> Delete(Request request) =>
        Act(() =>
        {
            Bug.SetTag("hierarchyModified", "true", TagGroup);
            int id = request.Query<int>("instanceid");
            if (id != Placement.Id)
                Destroy(FindActive(id));
        });

    // Reading a list makes its items anew from their stored values. A client that sends everything back with one value
    // changed must not touch the others.
    private string WithoutUnchanged(Component script, string json)
    {
        JObject wanted = Parse(json);
        foreach (var (name, value) in Parse(fields.Write(script)))
            if (JToken.DeepEquals(value, wanted[name]))
                wanted.Remove(name);
        return wanted.ToString(Formatting.None);

        static JObject Parse(string text) =>
            JObject.Load(new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None });
    }

    private static SceneObject? FindActive(int id) =>
        Array.Find(SceneObject.FindAll<Placement>(), node => node.Id == id)?.SceneObject;

    // The components that the game has written, as opposed to the engine's own.
    private static IEnumerable<Component> ScriptsOf(SceneObject target) =>
        target.Components.Where(component =>
            component.Exists() && component.GetType().Assembly != typeof(Component).Assembly
        );
}
