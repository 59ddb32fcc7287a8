/// <summary>An <see cref="AnimationRandomizer"/> for objects that never need a fixed offset.</summary>
public class AnimatorRandomizer : AnimationRandomizer;
