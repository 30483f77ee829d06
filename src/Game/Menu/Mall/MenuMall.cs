/*
 * Builds the mall over many frames and takes it down again. MenuStart first registers the entry
 * data, the resources, the town and the flights, then shows the town or skips to the preset area,
 * and only after that registers the area managers. With those in place it restores a preset area.
 * The entry is needed until then and is reset at the end, so that it serves one visit. TakeDown
 * lets go of the bars before it unregisters the services.
 */
using System.Collections;
using Vantrel.Assets;
using Vantrel.Media;

namespace Menu;

/// <summary>The mall: a town in which the camera flies between the exchange, the shop and the salon.</summary>
public class MenuMall : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu, SwfName, "MenuQuest.swf", MallPopup.SwfName, "PopupAPshortage.swf", Field = FieldSceneName)]
    public const string SceneName = "MenuMall";
    public const string FieldSceneName = "Fie_6003";
    public const string SwfName = "MallTop.swf";
    public const int Music = 2;

    private static MallSceneDataService Entry => ServiceLocator.Require<MallSceneDataService>();

    /// <summary>The mall is entered at an area, without a flight.</summary>
    public bool CheckSkipCutScene() => Entry.sceneData.mallType != MallType.top;

    // The cover stays until all services are there, so that nothing can be tapped that needs one of them.
    protected override IEnumerator MenuStart()
    {
        yield return StartFieldInitialize(FieldSceneName);
        SetCategory(EResourceCategory.MenuMall);
        Bars.Show(header: false);
        // Comes early, since CheckSkipCutScene reads the entry from this service.
        Register(new MallSceneDataService());
        Register(new MallResourcesManager());
        yield return null;
        var top = Register(new MallTopManager());
        yield return null;
        var cutScenes = Register(new MallCutSceneManager());
        yield return null;
        if (CheckSkipCutScene())
            cutScenes.SkipCutScene(Entry.sceneData.mallType);
        else
            top.mallTopWidget.Open();
        yield return null;
        KivethManager.offerCloseRePlayuMusicNo = Music;
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        yield return null;
        // Each registration is followed by a frame's pause, which spreads the work; the lambdas
        // hold back each constructor until its turn.
        foreach (
            var register in (Action[])
                [
                    () => Register(new SalonManager()),
                    () => Register(new SalonProductionManeger()),
                    () => Register(new ShopManager()),
                    () => Register(new ExchangeManager()),
                    () => Register(new MallSellManager()),
                    () => Register(new CommonMaterialDetailPopup()),
                    RegisterQuestServices,
                    () => Register(new GenericItemIconCacheService()),
                    () => Register(new AvatarSmallIconCacheService()),
                ]
        )
        {
            register();
            yield return null;
        }
        App.Scenes.SetActive(Scene);
        // Has to follow the loop, because the restoration looks up the exchange, shop and salon
        // managers.
        if (CheckSkipCutScene())
            top.mallTopWidget.RestorationMallScene();
        // Stores the entry as the top again; otherwise the next visit would skip to this area once
        // more.
        Entry.Clear();
        Entry.Save();
    }

    protected override void TakeDown()
    {
        Bars.ReleaseFooter();
        Bars.Hide();
        UnregisterServices();
    }

    /// <summary>For the quests of a material.</summary>
    private void RegisterQuestServices()
    {
        Register(QuestSceneDataService.StartAfresh());
        Register(new QuestHelper());
    }
}
