using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>The materials of a truck's parts, apart from its paint.</summary>
public static class Metals
{
    public static readonly Finish Steel = Strip(0),
        Chrome = Strip(1),
        Black = Strip(2),
        Frame = Strip(3),
        Loud = Strip(4),
        Iron = Strip(5),
        Aluminium = Strip(6),
        Copper = Strip(7),
        Rubber = Strip(8),
        Red = Strip(9),
        Belt = Strip(10),
        Leather = Strip(11),
        Plastic = Strip(12),
        Primer = Strip(13),
        Lamp = Strip(14),
        RedLamp = Strip(15),
        AmberLamp = Strip(16),
        HotSteel = Strip(17),
        BlueFitting = Strip(18),
        Glass = Strip(19),
        Mesh = Strip(20),
        Yellow = Strip(21),
        Rusty = Strip(22),
        Cloth = Strip(27),
        Braid = Strip(32),
        Gunmetal = Strip(33),
        Carbon = Strip(34),
        TreadPlate = Strip(35),
        Fins = Strip(40),
        Webbing = Strip(41),
        Ceramic = Strip(42),
        Wrap = Strip(43);

    /// <summary>The four areas of a chassis, an axle or a wheel that the player colours.</summary>
    public static readonly Finish[] Channels = [Strip(23), Strip(24), Strip(25), Strip(26)];

    /// <summary>Gauges, which lie on the sheet as whole pictures; see <see cref="GearPictures.OnDial"/>.</summary>
    public static readonly Finish Dials = new(TrimSheet.Name);

    /// <summary>Makers' plates and stickers, likewise; see <see cref="Label"/>.</summary>
    public static readonly Finish Labels = new(TrimSheet.Name);

    /// <summary>Windows that one can look through.</summary>
    public static readonly Finish Window = new("Glass");

    /// <summary>The colour by which the stage of a part can be told from afar: from dull iron to gold.</summary>
    public static Finish OfStage(int stage) =>
        stage switch
        {
            0 => Iron,
            1 => Black,
            2 => Red,
            3 => BlueFitting,
            _ => Copper,
        };

    private static Finish Strip(int strip) => new(TrimSheet.Name, strip);
}
