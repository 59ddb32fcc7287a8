using JUXFramework;

namespace FOZ;

/// <summary>Starts with the tutorial, whatever the player has done already.</summary>
public class GameModeTestTutorial : GameModeBase<GameGlobals>
{
    public override void Open()
    {
        base.Open();
        GameModeMachine.Load(new GameModeGarageTutorial(isFirstBoot: false));
    }
}
