using System.Collections;
using Vantrel.Media;

namespace Menu;

/// <summary>The gacha scene. It builds its screen once the server's answer and the theatre are there.</summary>
public class MenuGacha : FrontScreen, ISplitInitialize
{
    [SceneEntry(ESceneCategory.Menu, SwfName, SwfPopupPinoDetailName, Field = FieldSceneName, FirstRequest = nameof(Request))]
    public const string SceneName = "MenuGacha";
    public const string FieldSceneName = "Fie_6004";
    public const string SwfName = "GachaTop.swf";
    public const string SwfPopupPinoDetailName = "PopupPinoDetail.swf";

    private const int Music = 5;

    /// <summary>What a scene change has asked for, until the scene comes and takes it.</summary>
    private static readonly PerGame<GachaTopRequest?> sEarlyRequest = new();

    private GachaTopRequest? mRequest;
    private GachaTop? mMain;

    public static void Request()
    {
        sEarlyRequest.Value?.Drop();
        sEarlyRequest.Value = new GachaTopRequest();
    }

    public IEnumerator SplitInitialize()
    {
        while (mRequest?.Info == null)
            yield return null;

        Register(new GachaResourcesManager { cbSetIsRunningCreateDoll = StateCheckRunningCreateDoll });
        Register(new MenuGachaStorage(mRequest.Info));
        Bars.Show(header: false);
        mMain = Register(new GachaTop());
        var show = Register(new GachaCutSceneController());
        Bars.Footer.SetHoldingCallback(show.PreProcess);
        show.PlayCutSceneBg();
        Register(new GachaTutorial()).TutorialStart();
        // The curtain waits for the first featured doll and her poster.
        while (!IsReadyFinishedProcess || mMain.AwaitsPoster)
            yield return null;
    }

    protected override IEnumerator MenuStart()
    {
        SetCategory(EResourceCategory.MenuGacha);
        mRequest = sEarlyRequest.Value ?? new GachaTopRequest();
        sEarlyRequest.Value = null;
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        yield return StartFieldInitialize(FieldSceneName);
        RegisterSplitInitialize(this);
    }

    private void StateCheckRunningCreateDoll(bool isDone) => IsReadyFinishedProcess = isDone;

    protected override void TakeDown()
    {
        mRequest?.Drop();
        mRequest = null;
        mMain?.Parent?.RemoveChild(mMain, isDestroy: true);
        mMain = null;
        ServiceLocator.Get<MenuCommonWidgetManager>()?._FooterWidget.SetHoldingCallback(null);
        Bars.Hide();
        // The show ends before the things on its stage go.
        ServiceLocator.UnregisterService<GachaCutSceneController>();
        UnregisterServices();
    }
}
