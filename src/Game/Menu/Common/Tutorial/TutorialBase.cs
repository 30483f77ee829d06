using Vantrel.Gui;
using static Vantrel.Engine.ETutorialProgress;

namespace Menu;

/// <summary>
/// A screen's share of the first tutorial: it shows numbered layers if the tutorial stands at that screen, and otherwise nothing.
/// </summary>
public class TutorialBase : IService
{
    private const string Library = "Tutorial.swf";

    protected ITutorialLayer? currentLayer;

    public TutorialBase(SceneType sceneType)
    {
        IsPlayTutorial = GetSceneTutorialProgress() == sceneType;
        if (IsPlayTutorial)
            ServiceLocator.Require<GuiManager>().PreloadData(Library);
    }

    public enum SceneType
    {
        None = 0,
        Enhance = 1,
        MyPage = 2,
        Gacha = 3,
        Edit = 4,
        QuestPreparation = 5,
        DollTop = 6,
    }

    /// <summary>As it was when the screen began.</summary>
    public ETutorialProgress NowTutorialProgress { get; } = TutorialProgressUtility.GetProgress();

    public bool IsPlayTutorial { get; }

    public SceneType GetSceneTutorialProgress() =>
        NowTutorialProgress switch
        {
            TU010 or TU120 or TU140 or TU160 => SceneType.QuestPreparation,
            TU030 or TU090 or TU110 or TU180 or TU200 => SceneType.MyPage,
            TU060 or TU070 or TU080 => SceneType.Gacha,
            TU100 or TU190 => SceneType.Edit,
            _ => SceneType.None,
        };

    /// <summary>Shows a layer in place of the last; the action runs when its touch area is tapped.</summary>
    public void SetLayer(int index, Action? onTap = null)
    {
        if (!IsPlayTutorial)
            return;
        HideLayer();
        currentLayer = new TutorialChild($"{Library}:mcTutorial{index:00}");
        currentLayer.OpenLayer(onTap);
    }

    public void HideLayer()
    {
        if (IsPlayTutorial)
            CloseCurrentLayer();
    }

    public void PlayLayer()
    {
        if (IsPlayTutorial)
            currentLayer?.PlayLayer();
    }

    public void CloseCurrentLayer() => currentLayer?.CloseLayer();

    public void OpenCurrentLayer() => currentLayer?.OpenLayer(null);
}
