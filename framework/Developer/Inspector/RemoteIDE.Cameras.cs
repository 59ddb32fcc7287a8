using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

// Pictures, and the inspector's own free camera.
public sealed partial class RemoteIDE
{
    private const int ScreenId = -1;
    private const float SmallestScale = 0.2f,
        DegreesPerStep = 5f,
        MetresPerStep = 5f;

    public sealed class Item
    {
        public int id;
        public string? text;
    }

    private static SceneCamera[] AllCameras => SceneObject.FindAll<SceneCamera>(includeInactive: true);

    private static async Task<Response?> ListCameras(Request request) =>
        Response.AsJson(
            await ZorvThread.Invoke(() =>
                AllCameras
                    .Select(camera => new Item { id = camera.Id, text = camera.SceneObject.Name })
                    .Append(new Item { id = ScreenId, text = "[Game]" })
                    .ToArray()
            )
        );

    private async Task<Response?> ChooseCamera(Request request) =>
        int.TryParse(await request.ReadText(), CultureInfo.InvariantCulture, out int id)
            ? await Act(() => Choose(id))
            : Response.OK;

    private async Task<Response?> Capture(Request request)
    {
        Task<RawTexture> picture = await ZorvThread.Invoke(() =>
        {
            Choose(request.Query<int>("id"));
            cameraTexture!.Scale = Math.Clamp(Number(request, "scale"), SmallestScale, 1f);
            return cameraTexture.Update();
        });
        return await Response.AsTexture(await picture);
    }

    private Task<Response?> Look(Request request) =>
        Act(() =>
        {
            Vector3 angles = Placement.LocalEulerAngles;
            Placement.LocalEulerAngles = new Vector3(
                angles.X - DegreesPerStep * Number(request, "y"),
                angles.Y + DegreesPerStep * Number(request, "x"),
                0f
            );
        });

    private Task<Response?> Move(Request request) =>
        Act(() =>
            Placement.Position +=
                MetresPerStep * (Number(request, "x") * Placement.Right - Number(request, "y") * Placement.Forward)
        );

    private void Choose(int id)
    {
        if (cameraTexture!.Camera == null || cameraTexture.Camera.Id != id)
            cameraTexture.Camera = id == ScreenId ? null : AllCameras.FirstOrDefault(camera => camera.Id == id);
    }

    // "NaN" reads as a number, and the camera would never come back from there.
    private static float Number(Request request, string name)
    {
        float value = request.Query<float>(name);
        return float.IsFinite(value) ? value : 0f;
    }
}
