namespace FOZ;

/// <summary>The small white pictures of the theme. In a text: &lt;sprite name=lock&gt;.</summary>
public enum Icon
{
    Left, Right, Up, Down, Back, Check, Cross, Plus, Minus, Lock, None, Warning, Info, Star, Trophy, Flag, Clock, Play, Pause, Restart,
    Wrench, Gear, Sliders, Paint, Decal, Truck, Garage, Crate, Cart, Cash, Tyre, Engine, Gauge, Bolt, Drop, Camera, Sound, Music, Pad,
    Screen, Globe, Person, Save, Cloud, Trash, Pencil, Share, Eye, Exit, Spinner, Dot, SmallDot, Ring,
    Move, Steps, Scale, Flip, Mirror, Raise, Lower, TruckFront, TruckRear, TruckTop,
}
