using Menu;
using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Prologue;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

// What the lessons are made of.
public abstract partial class PrologueStateMachine
{
    // The updates in which a panel comes to rest, and in which a popup does.
    protected const int PanelTime = 16;
    protected const int PopupTime = 8;

    /// <summary>The second half of a double tap must not turn a page that nobody has seen.</summary>
    private const int LeastReadingTime = 10;

    protected static Step Do(Action action) => new(() => true) { OnEnter = action };

    protected static Step Until(Func<bool> isDone) => new(isDone);

    /// <summary>Waits until the player may give his orders in a turn, counted from 1.</summary>
    protected static Step Turn(int turn) =>
        Until(() => Battle.Turn >= turn && LocalSide.IsChoosing && Commands.IsCommandListEmpty);

    /// <summary>The player fights as he likes, up to his attack in a turn.</summary>
    protected static Step FreePlay(int lastTurn) =>
        new(() => Battle.Turn > lastTurn || Battle.Turn == lastTurn && !LocalSide.IsChoosing) { IsOpen = true };

    protected static Step AllShown() => Until(() => Commands.IsCommandListEmpty);

    /// <summary>Offers the dolls at these places of the team, on plain lanes unless others are named.</summary>
    protected static Step Force(int[] dolls, params EDriveType[] lanes) =>
        Do(() =>
        {
            LocalSide.Drives.ForceSetDrive(dolls);
            LocalSide.Drives.ForceSetLane([
                .. Enumerable
                    .Range(0, ConstBattleConfig.MaxAttackCount)
                    .Select(place => new DriveLane(lanes.ElementAtOrDefault(place), EForceType.All)),
            ]);
        });

    /// <summary>The battle goes no further, and so is neither won nor lost. What it has queued is still shown.</summary>
    protected static Step Stop() => Do(() => Battle._StateMachine.CurrentState = new BattleManager.EmptyState());

    protected static Step DefeatEnemies() =>
        Do(() => Battle.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0));

    protected static Step Story(string name)
    {
        bool isTold = false;
        return new(() => isTold)
        {
            IsOpen = true,
            OnEnter = () =>
            {
                App.Screen.AwaitScene(Screen.LongestWait);
                Battle.PushCanAcceptInput(false);
                Hud.IsPutAside = true;
                Battle.ShowEverybody(false);
                AdventureUtility.StartAdventure(name, () => isTold = true);
            },
            OnExit = () =>
            {
                Battle.ShowEverybody(true);
                Hud.IsPutAside = false;
                Battle.PopCanAcceptInput();
            },
        };
    }

    /// <summary>Goes back to the prologue once the server has the step.</summary>
    protected static Step Leave(ETutorialProgress progress) =>
        Do(() =>
        {
            var battle = Battle;
            Hud.IsPutAside = true;
            EndScenes();
            QuestEntry.Drop();
            TutorialProgressUtility.UpdateProgress(
                progress,
                () =>
                {
                    if (Battle == battle)
                        Menu.CommonUtility.GoTo(PrologueScene.SceneName);
                }
            );
        });

    // What something of the battle still asks for must not play over the way to the next scene.
    private static void EndScenes()
    {
        var scenes = Cutscene.Manager.Instance;
        scenes.LockCutScene(true);
        scenes.ForceClear();
        Commands.ForceClearCommand();
        ServiceLocator.Require<LoadingManager>().RegisterOnLoadingStartCallback(() => scenes.LockCutScene(false));
    }

    protected static void Click(Widget control) => control.OnMouseClickCallback?.Invoke(control);

    protected static void OpenSkills() => Click(Hud._ButtonPanelWidget!._SkillBurstButton);

    protected Step Settle(int updates) => Until(() => mCounter >= updates);

    /// <summary>A page that any tap turns, or one on the opening of a mask.</summary>
    protected Step Read(int page, int mask = BlockMask) =>
        Show(mask, page, LeastReadingTime, () => SystemSound.Play(SystemSound.Choose));

    /// <summary>Waits for a tap on the opening of a mask, and passes it on to the control that lies there.</summary>
    protected Step Tap(int mask, Action forward, int? page = null) => Show(mask, page, 0, forward);

    private Step Show(int mask, int? page, int leastUpdates, Action onTap)
    {
        var overlay = new LessonOverlay();
        bool isTapped = false;
        return new(() => isTapped) { OnEnter = Open, OnExit = overlay.Clear };

        void Open()
        {
            overlay.ShowMask($"{Masks}:TutoMask{mask:D4}", OnTap);
            if (page != null)
                overlay.ShowPage($"{Pages}:Tuto{page:D4}").PlayAnimation(0, FrameImage.LastFrame);
        }

        void OnTap()
        {
            if (isTapped || mCounter < leastUpdates)
                return;
            isTapped = true;
            onTap();
        }
    }
}
