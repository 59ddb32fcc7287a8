using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Grows and lights up as it comes to the middle of the carousel.</summary>
internal sealed class GameModeCard : Component, ITransitionable
{
    public UiShape frame = null!,
        shade = null!;

    public void Transition(float transitionAmmount)
    {
        Placement.LocalScale = new Vector3(0.86f + 0.14f * transitionAmmount);
        frame.Alpha = transitionAmmount;
        shade.Alpha = 0.42f * (1f - transitionAmmount);
    }
}
