/*
 * Runs team editing for the kind of team that Open left in the shared runtime data. MenuStart
 * registers the storage and the tutorial and sends the call that fits the type; Initialize takes
 * the answer and puts EditTop on the screen. The tutorial needs both that answer and the end of
 * the loading fade, so both paths end in StartTutorialWhenReady.
 */
using System.Collections;
using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The scene in which teams are put together.</summary>
public class MenuEdit : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu, SwfName, UseBackgroundObject = true)]
    public const string SceneName = "MenuEdit";
    public const string SwfName = "TeamEdit.swf";

    private const int Music = 2;

    private EditStorage? mStorage;
    private bool mIsUncovered;

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public static void Open(EditType type)
    {
        // The scene change carries no argument, so the type must be stored before it.
        RuntimeData.Set(SharedDataKey.EditTypeCode, (int)type);
        CommonUtility.GoTo(MenuEdit.SceneName);
    }

    public override void LoadingFadeOutFinished()
    {
        mIsUncovered = true;
        StartTutorialWhenReady();
    }

    protected override void TakeDown()
    {
        // Marks the scene as gone, so that Initialize drops an answer that still comes.
        mStorage = null;
        ServiceLocator.UnregisterService<DollDetailPopup>();
        UnregisterServices();
    }

    protected override IEnumerator? MenuStart()
    {
        SetCategory(EResourceCategory.MenuEdit);
        Register(new GenericItemIconCacheService());
        Register(new AvatarSmallIconCacheService());
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        var type = (EditType)RuntimeData.Get(SharedDataKey.EditTypeCode, (int)EditType.Quest);
        // A stored number that names no type becomes Quest here, and the default case below picks
        // the quest call for it too.
        mStorage = Register(new EditStorage(Enum.IsDefined(type) ? type : EditType.Quest));
        Register(new EditTutorial());
        var call = type switch
        {
            EditType.Gvg => Calls.GetGvGTeamList,
            EditType.Support => Calls.GetSupportList,
            _ => Calls.GetQuestTeamList,
        };
        call.Send(Initialize);
        return null;
    }

    private void Initialize(EditTeamData teams)
    {
        if (mStorage == null)
            return;
        // StartTutorialWhenReady takes a getData that is not null as the sign that the teams are
        // here.
        mStorage.getData = teams;
        var screen = Register(new EditTop(mStorage));
        ServiceLocator.Require<GuiManager>().Root.AddChild(screen);
        Bars.Show(header: false);
        StartTutorialWhenReady();
    }

    // The fade may end before or after the teams have come.
    private void StartTutorialWhenReady()
    {
        if (mIsUncovered && mStorage?.getData != null)
            EditTutorial.Current?.TutorialStart(mStorage.filmList.Count > 0);
    }
}
