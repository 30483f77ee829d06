/*
 * Creates the quest battle when its scene starts, tells the scene change when entering and leaving
 * are finished, and removes the battle at the end. The battle reaches stories, fields, GUI, sound
 * and server through the SceneSurroundings handed over in OnStart. Leaving is polled: the first
 * call of IsUnloadingFinished starts TearDown, and later ones wait for mIsDestroyed. The resource
 * category set in OnStart is the one TearDown destroys.
 */
using System.Collections;
using Menu;
using Vantrel.Assets;
using Vantrel.Battle.Quest.Gui;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Runs the scene of a quest battle: it makes the battle, and tears it down when the scene is left.</summary>
public class QuestBattleSceneManager : VantrelSceneManager
{
    [SceneEntry(ESceneCategory.Battle, "Hud_QuestMain.swf", "Hud_QuestEffect.swf", "Hud_ArtEffect3D.swf")]
    public const string SceneName = "SceneQuestBattle";

    /// <summary>
    /// Keeps repeated polls of IsUnloadingFinished from starting a second TearDown.
    /// </summary>
    private bool mIsTriggeredDestroy;
    private bool mIsDestroyed;

    /// <summary>The cut scenes switch these on when they need them.</summary>
    public override void OnLoaded()
    {
        Camera.Main?.Object.Add(new ScreenEffect_CutIn { Enabled = false });
        Camera.Main?.Object.Add(new MotionBlur { Enabled = false, BlurAmount = 0.8f });
        Camera.Main?.Object.Add(new Bloom { Enabled = false });
    }

    /// <summary>A battle that the server has refused is left as soon as its scene stands.</summary>
    public override bool IsLoadingFinished() => QuestBattleManager.Instance is { IsInitialized: true } or { IsRetired: true };

    public override bool IsUnloadingFinished()
    {
        if (!mIsTriggeredDestroy)
            GameManager.Instance.StartRoutine(TearDown());
        mIsTriggeredDestroy = true;
        return mIsDestroyed;
    }

    protected override void OnStart()
    {
        // Set before the battle is created, so that what it loads from then on falls into the
        // category that TearDown destroys.
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.QuestBattle);
        var surroundings = new SceneSurroundings(Object) { Models = new BattleModels(), KeepsSaves = true };
        QuestBattleManager.CreateInstance(surroundings).SpawnPointList = Get<QuestSpawnPointList>();
        PrologueStateMachine.RunIfDue();
        // Runs on a pool thread and is not awaited, so the start of the scene does not wait for
        // it.
        Task.Run(BattleSaveData.Rehearse);
    }

    private IEnumerator TearDown()
    {
        // The battle has to be gone before its resources are destroyed. The flag comes last,
        // because it lets the scene change go on.
        yield return QuestBattleManager.DestroyInstance();
        ResourceManager.Instance.DestroyResourceCategory((int)EResourceCategory.QuestBattle);
        mIsDestroyed = true;
    }

    private sealed class SceneSurroundings(SceneObject host) : QuestSurroundings
    {
        /// <summary>
        /// Fields requested but not yet arrived. IsLoading stays true until the callbacks in
        /// LoadFields have brought this back to 0.
        /// </summary>
        private int mComingFields;

        public override bool IsLoading =>
            mComingFields > 0
            || ResourceManager.Instance.LoadingItemNumber > 0
            || ServiceLocator.Require<GameObjectCacheService>().IsLoading
            || Gui.LoadingDataNumber > 0;

        private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

        public override void PlayStory(Records.StoryId story, int sequenceId, Action onFinished)
        {
            // Has to precede the call below: the callback may run at once, and setting this
            // afterwards would leave the HUD put aside.
            QuestHud.Current?.IsPutAside = true;
            Adventure.AdventureUtility.PlayInBattle(
                story,
                sequenceId,
                () =>
                {
                    QuestHud.Current?.IsPutAside = false;
                    onFinished();
                }
            );
            // Without a story the HUD is back already, and its menu stays open.
            if (QuestHud.Current is { IsPutAside: true } hud)
                hud._QuestMenu?.CloseMenu();
        }

        public override void LoadFields(IEnumerable<string> names)
        {
            // A field named by several waves is loaded once: the names a, b, a raise the count to
            // 2.
            foreach (string name in names.Distinct())
            {
                // Raised before the request, so that a callback that comes immediately finds its
                // field counted.
                mComingFields++;
                ResourceManager.Instance.LoadSceneAsync(
                    name,
                    LoadSceneMode.Additive,
                    callback: () =>
                    {
                        mComingFields--;
                        // A field arrives hidden, so that several loaded side by side do not show
                        // together. A missing scene or root is passed over.
                        App.Scenes.Get(name)
                            ?.Roots.FirstOrDefault(root => root.Name == BattleConfig.FieldObjectName)
                            ?.SetActive(false);
                    }
                );
            }
        }

        // The prologue's battles are not the server's.
        public override void AnnounceStart(Action onAccepted, Action onRefused)
        {
            // Below TU000 onAccepted runs within this very call, so the caller must be ready for
            // it before asking. Otherwise the server's answer decides which callback runs.
            if (TutorialProgressUtility.GetProgress() < ETutorialProgress.TU000)
                onAccepted();
            else
                Calls.BattleStart.Send(onAccepted, onRefused);
        }

        public override void ClearScreen() => Gui.Reset();

        public override BattleGui CreateGui() => new QuestBattleGui();

        public override void OnGuiInitialized(QuestBattleManager battle)
        {
            battle.EnableBackKey();
            Gui.ResetPreloadSwfList();
        }

        public override void PreloadForTurns() => PreloadUtility.LoadBattleResourceAsync();

        public override void PlayMusic(string id) => ServiceLocator.Require<SoundManager>().PlayMusic(id);

        public override void PlaySound(string cueName) => host.Get<CommonBattleSfxComponent>()?.Play(cueName);

        /// <summary>
        /// GetOrAdd gives ShowResult the same component, so the popup opened there is the one that
        /// made its request here.
        /// </summary>
        public override void ReportClear(QuestBattleManager battle) => host.GetOrAdd<MenuQuestResultPopupManager>().PreRequest();

        public override void ShowResult(QuestBattleManager battle)
        {
            QuestHud.Current?.IsPutAside = true;
            GameManager.Instance.ResetMainCamera();
            Gui.SetGuiFps(ConstBattleConfig.DefaultUiFps);
            host.GetOrAdd<MenuQuestResultPopupManager>().Open();
        }

        public override void Leave() => QuestUtilty.GoToBeforeMenuQuest();

        public override IEnumerator Close(IEnumerable<string> fieldNames)
        {
            Gui.SetGuiFps(ConstBattleConfig.DefaultUiFps);
            // Fields are unloaded one after another, and those that are not loaded are skipped.
            foreach (string name in fieldNames)
                if (App.Scenes.Get(name) is { } field)
                    yield return App.Scenes.UnloadAsync(field);
            // Follows the unloading, since it removes the preloaded resources from the cache,
            // which the fields may use until then.
            ServiceLocator.UnregisterService<QuestBattlePreloader>();
        }
    }
}
