namespace JUXFramework;

public static class Phases
{
    /// <summary>Does nothing but take the focus, when a mode closes.</summary>
    public class None(IPhaseOwner owner) : Phase(owner)
    {
        public override void OnDestroy() { }

        public override void OnHide() { }

        public override void OnShow() { }
    }
}
