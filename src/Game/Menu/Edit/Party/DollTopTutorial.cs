using static Vantrel.Engine.ETutorialProgress;

namespace Menu;

/// <summary>Points at the quest teams, on the way to either lesson about them.</summary>
public class DollTopTutorial() : TutorialBase(SceneType.MyPage)
{
    public void TutorialStart()
    {
        if (NowTutorialProgress == TU180)
            StartTutorial180_0();
        else
            StartTutorial090_0();
    }

    /// <summary>On the way to the dolls.</summary>
    public void StartTutorial090_0() => SetLayer(6);

    /// <summary>On the way to the films.</summary>
    public void StartTutorial180_0() => SetLayer(6);

    /// <summary>
    /// Goes on to the quest teams. During the tutorial that begins a lesson, and is possible only where one is due.
    /// </summary>
    public void Enter(Action goOn)
    {
        if (!IsPlayTutorial)
            goOn();
        else if (NowTutorialProgress is TU090 or TU180)
            TutorialProgressUtility.UpdateProgress(NowTutorialProgress == TU090 ? TU100 : TU190, goOn);
    }
}
