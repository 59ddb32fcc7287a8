using EngineLayer;

/// <summary>Lets developers try four overlay pictures on a material, with a button for each on their overlay.</summary>
public class MapChanger : Component
{
    private static readonly Rect area = new(20f, 100f, 320f, 172f);

    public Texture?[] texes = new Texture?[5]; // from the second on, they name the buttons
    public Texture?[] mattexes = new Texture?[4]; // what each button puts on the material
    public Material targetmat = null!;
    public int selected;

    private int oldselected;

    protected override void OnDevDraw()
    {
        DevOverlay.BeginArea(area);
        for (int i = 0; i < mattexes.Length; i++)
        {
            Texture? face = texes[i + 1];
            if (DevOverlay.Toggle(face.Exists() ? face.Name : "", selected == i))
                selected = i;
        }
        DevOverlay.EndArea();

        if (selected == oldselected)
            return;
        oldselected = selected;
        targetmat.Values.SetTexture("_OverlayMap", mattexes[selected]);
    }
}
