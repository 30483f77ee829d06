using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Engine.ETutorialProgress;

namespace Menu;

/// <summary>Teaches how dolls go into a team, and on a later visit how films do.</summary>
public class EditTutorial() : TutorialBase(SceneType.Edit)
{
    private static readonly int[] sFilledSlots = [2, 3];

    public static EditTutorial? Current => ServiceLocator.Get<EditTutorial>();

    /// <summary>Without a film there is nothing to learn about them, and only the saving is left.</summary>
    public void TutorialStart(bool hasFilms)
    {
        if (NowTutorialProgress != TU190)
            StartTutorial100_0();
        else if (hasFilms)
            StartTutorial190_0();
        else
            StartTutorial190_5();
    }

    public void StartTutorial100_0() => SetLayer(7);

    /// <summary>The list of dolls has opened.</summary>
    /// <param name="offset">How far the first doll outside the team lies from the first of all.</param>
    public void StartTutorial100_1(Vector2 offset) => SetLayerAside(8, offset);

    /// <summary>A doll was chosen.</summary>
    public void StartTutorial100_2() => SetLayer(9, StartTutorial100_3);

    public void StartTutorial190_0() => SetLayer(24);

    /// <summary>The team's films have opened.</summary>
    /// <param name="offset">How far the first row with a doll lies from the first of all, which may have been left empty.</param>
    public void StartTutorial190_1(Vector2 offset) => SetLayerAside(25, offset);

    /// <summary>The list of films has opened.</summary>
    public void StartTutorial190_2() => SetLayer(26);

    /// <summary>A film waits to be confirmed.</summary>
    public void StartTutorial190_3() => SetLayer(27);

    /// <summary>It is in its slot.</summary>
    public void StartTutorial190_4() => SetLayer(28);

    /// <summary>The team's films have closed.</summary>
    public void StartTutorial190_5() => SetLayer(29);

    /// <summary>Says that the team is saved. At the end of a lesson that message leads home.</summary>
    /// <param name="tell">Shows it, and runs the action when it is closed.</param>
    public void OnSaved(Action<Action?> tell)
    {
        HideLayer();
        switch (NowTutorialProgress)
        {
            case TU100:
                TutorialProgressUtility.UpdateProgress(TU110, () => tell(GoHome));
                break;
            case TU190:
                tell(() => TutorialProgressUtility.UpdateProgress(TU200, GoHome));
                break;
            default:
                tell(null);
                break;
        }
    }

    private static void GoHome() => CommonUtility.GoTo(MenuMain.SceneName);

    private void SetLayerAside(int index, Vector2 offset)
    {
        SetLayer(index);
        if (currentLayer is not Widget layer)
            return;
        layer.Position = offset;
        layer.Bind<FrameImage>("mcCard").Position -= offset with { Y = 0 };
    }

    private void StartTutorial100_3()
    {
        SystemSound.Play(SystemSound.Choose);
        var storage = ServiceLocator.Require<EditStorage>();
        var deck = storage.temporarySaveData;
        List<int> spare = [.. storage.dollList.Select(doll => doll.UserDollId).Except(deck.DollList)];
        foreach (var (slot, doll) in sFilledSlots.Where(slot => deck.DollList[slot] == EditConst.BLANK_ID).Zip(spare))
            deck.SetDollData(slot, doll);
        storage.Redraw();
        SetLayer(10, StartTutorial100_4);
    }

    private void StartTutorial100_4()
    {
        SystemSound.Play(SystemSound.Choose);
        SetLayer(11);
    }
}
