using System.Collections;
using Vantrel.Assets;
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// The home scene: it puts the partner into her field, the top screen over it, and tells what has happened meanwhile.
/// </summary>
public class MenuMain : FrontScreen, ISplitInitialize
{
    [SceneEntry(ESceneCategory.Menu, "ChatFooter.swf", SwfName, Field = FieldSceneName, FirstRequest = nameof(RequestMyPageInfo))]
    public const string SceneName = "MenuMain";
    public const string FieldSceneName = "Fie_6001_B";
    public const string SwfName = "MyPage.swf";

    /// <summary>What a scene change has asked for, until the scene comes and takes it.</summary>
    private static readonly PerGame<HomeRequest?> sEarlyRequest = new();

    private HomeRequest? mRequest;
    private MainTop? mMain;
    private CommonChatlogManager? mChat;
    private Routine? mCountDown;

    public static void RequestMyPageInfo()
    {
        ForgetRequest();
        sEarlyRequest.Value = new HomeRequest();
    }

    public static void ForgetRequest()
    {
        sEarlyRequest.Value?.Drop();
        sEarlyRequest.Value = null;
    }

    /// <summary>Takes the field and the partner away while something else has the stage, or brings them back.</summary>
    public static void ShowField(bool isShown)
    {
        AdventureUtil.SetActiveScene(FieldSceneName, isShown);
        ServiceLocator.Get<MyPageResourcesManager>()?.DollObject?.SetActive(isShown);
    }

    public IEnumerator SplitInitialize()
    {
        Bars.Show();
        Bars.Lock();
        mChat = Register(new CommonChatlogManager(isCloseOnOpenButtonClosing: true));
        while (mRequest is not { Info: not null })
            yield return null;

        var resources = Register(new MyPageResourcesManager());
        Register(new GenericItemIconCacheService());
        mRequest.TakeDoll(doll => OnPreloadDollLoaded(resources, doll));
        var top = new MainTop { Delay = (action, seconds) => After(action, seconds), SwitchCountDown = SwitchCountDown };
        mMain = top;
        resources.MainTopUi = top;
        top.SetButtonsEnable(false);
        ServiceLocator.Require<GuiManager>().Root.AddChild(top);
        top.OnPutLetterListResult(mRequest.Info);
        top.SetChatlogManager(mChat);
        do yield return null;
        while (!CommonUtility.IsFieldReady(FieldSceneName));

        top.openContentsController();
        // The curtain waits for what is built here, but not for what the player has to do.
        StartRoutine(TellNews(top));
        // After a battle, the partner has yet to be built anew.
        while (resources.DollObject == null)
            yield return null;
    }

    public override void LoadingFadeOutFinished()
    {
        if (mChat != null)
            StartRoutine(mChat.DrawFacesAhead());
        ServiceLocator.Require<MenuMainTutorial>().TutorialStart();
    }

    protected override IEnumerator MenuStart()
    {
        SetCategory(EResourceCategory.MenuMain);
        mRequest = sEarlyRequest.Value ?? new HomeRequest();
        sEarlyRequest.Value = null;
        Register(new MenuMainTutorial());
        Register(new KivethOfferService());
        RegisterSplitInitialize(this);
        return StartFieldInitialize(FieldSceneName);
    }

    // The layers of the first tutorial are popups too, but they need the buttons awake, and nothing is announced below them.
    private static bool IsGuiding(MainTop top) =>
        top.IsGuiding
        || TutorialProgressUtility.GetProgress() == ETutorialProgress.Finished
            && ServiceLocator.Require<GuiManager>().Root_Popup.VisibleChildren.Any();

    private static IEnumerator TellNews(MainTop top)
    {
        while (IsGuiding(top))
            yield return null;
        ServiceLocator.RegisterService(new InterruptController { FinishedEventCallBack = () => WakeButtons(top) });
    }

    private void OnPreloadDollLoaded(MyPageResourcesManager resources, SceneObject doll)
    {
        App.Scenes.MoveRoot(doll, Scene);
        doll.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true)?.Object.Layer = Layers.Default;
        resources.DollObject = doll;
    }

    private static void WakeButtons(MainTop top)
    {
        top.SetButtonsEnable(true);
        Bars.Lock(false);
    }

    private void SwitchCountDown(bool isOn)
    {
        mCountDown?.Stop();
        mCountDown = isOn && mMain != null ? Every(mMain.CountDownMethod, 0, 1) : null;
    }

    protected override void TakeDown()
    {
        mRequest?.Drop();
        mRequest = null;
        // The tutorial may have begun the news too. They end before the screen under them goes.
        ServiceLocator.UnregisterService<InterruptController>();
        mMain?.Parent?.RemoveChild(mMain, isDestroy: true);
        mMain = null;
        ServiceLocator.Get<SoundManager>()?.StopAllVoice();
        UnregisterServices();
        Bars.Hide();
    }
}
