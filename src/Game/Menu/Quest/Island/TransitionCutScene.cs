using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Cutscene;
using Vantrel.Gui;

namespace Menu;

/// <summary>The ship on its way to where the story goes on. Afterwards the quest menu begins anew, on that island.</summary>
/// <param name="Scripts">What the names of its scripts begin with.</param>
/// <param name="Dolls">Those who are seen with the player. Without any, only the ship is.</param>
public sealed record TransitionCutScene(string Field, string Scripts, params int[] Dolls)
{
    public static readonly TransitionCutScene AreaCutScene = new("Fie_1112", "Area/AreaDropDown_1000", 1007, 1009);
    public static readonly TransitionCutScene IslandCutScene = new("Fie_1111", "Area/AreaFirstLanding_1000", 1007);
    public static readonly TransitionCutScene ShortIslandCutScene = new("Fie_6002", "Area/AreaMove_1000");

    private const string Ship = "Characters/Obj/Obj_1010";

    private static readonly AvatarPartsInfo sAvatar = new(10011, 20011, 30001, 40001, 0);

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>The one that follows a main quest, if any does.</summary>
    public static TransitionCutScene? After(QuestSceneParamMain main)
    {
        if (main.clearedIslandId == -1)
            return null;
        if (main.clearedAreaId != main.nextAreaId)
            return AreaCutScene;
        if (main.clearedIslandId == main.nextIslandId)
            return null;
        return main.IsNewLocationReleased == 1 ? IslandCutScene : ShortIslandCutScene;
    }

    /// <param name="onShown">The field is there, and what covers it may go.</param>
    public void PlayCutScene(Action onShown)
    {
        // The island stays in sight while the field loads, but must not be touched.
        var blocker = new FrameImage("base.swf:dim") { MouseEnabled = true };
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(blocker);
        blocker.TakeBackKey(() => { });
        Resources.LoadSceneAsync(
            Field,
            LoadSceneMode.Additive,
            callback: () =>
            {
                blocker.RemoveFromParent();
                ServiceLocator.Get<SpacerManager>()?.UpdateSpacerType(SpacerType.None);
                App.Scenes.SetActive(Field);
                onShown();
                Run();
            }
        );
    }

    private void Run()
    {
        var scenes = Manager.Instance;
        scenes.Reset();
        scenes.RegistScript(CutSceneScriptId.Type_Controller, $"{Scripts}_Controller_00");
        Cast(CutSceneScriptId.Type_Camera, "Camera", 0, Camera.RequireMain().Object);
        Cast(CutSceneScriptId.Type_AttackerOwner, "AttackerOwner", 0, Resources.CreateGameObject(Ship));
        if (Dolls.Length > 0)
            Cast(
                CutSceneScriptId.Type_Defender,
                "Defender",
                0,
                Resources.CreateAvatar(sAvatar, GameConfig.AnimatorType.Battle, 0)
            );
        foreach (var (index, doll) in Dolls.Index())
            Cast(
                CutSceneScriptId.Type_DefenderSlave,
                "DefenderSlave",
                index,
                Resources.CreateDoll(doll, GameConfig.AnimatorType.Battle, 0)
            );

        var process = scenes.CreateProcess(CutSceneScriptId.Type_Controller, isRecoverState: false);
        process.OnFinished += _ =>
        {
            App.Scenes.SetActive(MenuQuest.SceneName);
            Bars.Header.PlayOpenAnimation();
            CommonUtility.StartPreloadChangeScene(MenuQuest.SceneName, true, ELoadingEffectType.Type0);
        };
        scenes.RunProcess(process);

        void Cast(CutSceneScriptId role, string name, int index, SceneObject? actor)
        {
            if (actor == null)
                return;
            actor.SetActive(true);
            scenes.RegistScript(role | index, $"{Scripts}_{name}_{index:D2}");
            scenes.RegistDynamicTarget(role | index, actor);
        }
    }
}
