/*
 * Teaches a skill, then replaces the player's team and figure with the rescuer's and teaches her
 * burst. Run asks for scripts and models ahead of the steps, and mComingModels holds the entrance
 * back until all of them have come. ChangeDolls hides the battle and swaps the team, PlayEntrance
 * plays the scene, and OnEntranceFinished restores the screen and sets mIsShown, which lets the
 * lesson go on. GiveBack undoes the change of figure when the player's character is destroyed.
 */
using Vantrel.Assets;
using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Battle.Quest;

/// <summary>A skill, and then the burst of a doll who comes to the rescue with a manager of her own.</summary>
public sealed class PrologueStateMachine2 : PrologueStateMachine
{
    private const int Dragon = 4007;
    private const int DragonVoice = 3012;
    private const int RescuerVoice = 3001;
    /// <summary>
    /// Used both in the names of the burst scripts, such as QuestBurst_1017_Camera_00, and as the
    /// voice of the doll that hangs on the dragon.
    /// </summary>
    private const int Rescuer = 1017;
    private const int RescuerPicture = 9999;

    private static readonly int sDollBone = HashCodeUtility.GetHashCode("Doll_attach");

    private static readonly AvatarPartsInfo sRescuerParts = new(19048, 29041, 39004, 49004, 0);

    private SceneObject? mPlayer;
    private SceneObject? mEnemy;
    /// <summary>
    /// The object that the player had before the swap, kept for GiveBack.
    /// </summary>
    private SceneObject? mOwnAvatar;
    /// <summary>
    /// Run sets it to 2 and ChangeDolls adds 1. A callback that brings null counts down as well, so
    /// the lesson then goes on without that model.
    /// </summary>
    private int mComingModels;
    private bool mIsShown;

    protected override IEnumerable<Step> Steps() =>
        [
            Turn(1),
            Settle(PanelTime),
            Tap(5, OpenSkills, page: 13),
            Settle(PopupTime),
            Tap(6, () => OpenDoll(2)),
            Settle(PopupTime),
            Tap(7, () => Click(Panels._DollSkillPanel._SkillItem[0]._Trigger)),
            AllShown(),
            Settle(PanelTime),
            Read(14),
            FreePlay(lastTurn: 2),
            Turn(3),
            Story("Prologue_0003_00_00_99_00"),
            Do(ChangeDolls),
            Until(() => mComingModels == 0),
            Do(PlayEntrance),
            Until(() => mIsShown),
            Settle(PanelTime),
            Tap(5, OpenSkills, page: 15),
            Settle(PanelTime),
            Tap(8, () => OpenDoll(0)),
            Settle(PopupTime),
            Tap(9, () => Click(Panels._DollSkillPanel._BurstTrigger)),
            Stop(),
            AllShown(),
            DefeatEnemies(),
            AllShown(),
            Story("Prologue_0003_00_00_11_00"),
            Leave(ETutorialProgress.OP60),
        ];

    protected override void Run()
    {
        var resources = ResourceManager.Instance;
        foreach (string role in (string[])["Defender", "Camera", "Controller"])
            resources.TryPreloadCutSceneScriptAsync(Script(role), 0);
        foreach (string role in (string[])["Attacker", "Camera", "Cameraman", "Controller", "Defender"])
            resources.TryPreloadCutSceneScriptAsync($"Quest/QuestBurst_{Rescuer}_{role}_00", 0);
        resources.TryPreloadCutSceneScriptAsync($"Quest/QuestBurst_{Rescuer}_Controller_01", 0);
        // Must be set before the two requests, or it would overwrite the countdown of a callback
        // that comes at once.
        mComingModels = 2;
        resources.CreateAvatarUnionAsync(
            sRescuerParts,
            model => mPlayer = Keep(model),
            isDestroyParts: false,
            AnimatorType.Battle,
            0
        );
        resources.CreateEnemyAsync(
            Dragon,
            model =>
            {
                mEnemy = Keep(model);
                AddVoice(model, DragonVoice);
                // If the model or its bone dictionary is missing, the chain yields null, which
                // AddVoice passes over.
                AddVoice(model?.GetInChildren<SpecialBoneDictionary>()?[sDollBone]?.Object, Rescuer);
            },
            AnimatorType.Battle,
            0
        );
        Battle.OnCharacterDestroyedCallback += GiveBack;
        base.Run();

        SceneObject? Keep(SceneObject? model)
        {
            mComingModels--;
            // Stays hidden through the first turns, until PlayEntrance switches it on.
            model?.SetActive(false);
            return model;
        }
    }

    private static void AddVoice(SceneObject? speaker, int actor)
    {
        if (speaker != null)
            Battle.Models.AddVoice(speaker, actor, default);
    }

    private static string Script(string role) => $"Event/prologue_0006_{role}_00";

    private static void OpenDoll(int place) => Click(Panels._SkillBurstPanelWidget._DollPanel._ItemList[place]);

    private void ChangeDolls()
    {
        App.Screen.AwaitScene(Screen.LongestWait);
        Hud.IsPutAside = true;
        Battle.ShowEverybody(false);
        // Pairs with the PopCanAcceptInput in OnEntranceFinished; without that one, the battle
        // would go on refusing input.
        Battle.PushCanAcceptInput(false);
        Battle.QuestCamera.ForceChangeState(EQuestCameraState.Wait);
        // Counted before the change is asked for. The step that waits for 0 is tested in the same
        // update, and could otherwise pass while the new doll is still on her way.
        mComingModels++;
        Battle
            .RequireTeam<Team_Quest>(ETeamId.TeamSelf)
            .ChangeDoll(
                LocalSide.Dolls[0],
                PrologueDataCreator.GetSpecialDollData(),
                () =>
                {
                    // The others lose their HP while they are still listed, and only then is the
                    // list cut to the rescuer: with three dolls, RemoveRange(1, 2) leaves one.
                    foreach (var doll in LocalSide.Dolls[1..])
                        doll.GetComponent<DamageableComponent>().QuickSetHp(0);
                    LocalSide.Dolls.RemoveRange(1, LocalSide.Dolls.Count - 1);
                    LocalSide.Dolls[0].GetComponent<FormationComponent>()._FormationId = DollPlaces.MiddleOfFour;
                    Battle.RefreshBattleInformation();
                    // Rolled after the list is cut, so that the new drives come from the team as
                    // it now stands.
                    LocalSide.Drives.ForceRollDrive();
                    // Comes last, because the entrance may start as soon as this reaches 0.
                    mComingModels--;
                }
            );
    }

    private void PlayEntrance()
    {
        var doll = LocalSide.Dolls[0];
        // ChangeDolls has hidden everybody. Only the doll comes back for the scene; the enemies
        // follow in OnEntranceFinished.
        doll.SetVisible(true);
        mPlayer?.SetActive(true);
        mEnemy?.SetActive(true);
        AddVoice(mPlayer, RescuerVoice);
        // The dragon is cast as the defender, the new doll as the attacker and the rescuer's
        // figure as the attacker's owner.
        new BattleScene(Script("Controller"))
            .CastCamera(Script("Camera"))
            .Cast(Type_Defender, Script("Defender"), mEnemy)
            .Cast(Type_Attacker, Script("Attacker"), doll)
            .Cast(Type_AttackerOwner, Script("AttackerOwner"), mPlayer)
            .Play(OnEntranceFinished);
        App.Screen.AwaitScene(0);
    }

    private void OnEntranceFinished()
    {
        var player = LocalSide.Player;
        var doll = LocalSide.Dolls[0];
        mEnemy?.SetActive(false);
        // Has to be noted before ChangeGameObject, after which the player holds the rescuer's
        // figure.
        mOwnAvatar = player.gameObject;
        player.ChangeGameObject(mPlayer);
        doll.MoveToSpawnPoint();
        Battle.Enemies.ForEach(enemy => enemy.SetVisible(true));
        var burst = doll.GetComponent<BurstPointComponent>();
        // The coming steps lead to the burst trigger, so the points are filled here instead of
        // being earned.
        burst.BurstPoint = burst.BurstPointMax;
        Panels._SkillBurstPanelWidget._PlayerImage.AddChild(
            new SpriteWidget(ResourceManager.Instance.GetPrologueMask(RescuerPicture), true) { Position = new Vector2(38) }
        );
        Battle.MoveCameraToWait();
        Battle.QuestCamera.ForceChangeState(EQuestCameraState.LookAt);
        Battle.PopCanAcceptInput();
        Hud.IsPutAside = false;
        // Set last, since the waiting step goes on to the skill button as soon as it sees this.
        mIsShown = true;
    }

    // The player's own figure may be borrowed from the menus, and has to go back there.
    private void GiveBack(BattleCharacter leaving)
    {
        // Called for whichever character is destroyed, but the borrowed figure concerns the player
        // alone.
        if (leaving is not BattleCharacter_Player)
            return;
        // The own figure goes back first, so that the player no longer wears the rescuer's when
        // that is destroyed.
        leaving.ChangeGameObject(mOwnAvatar);
        if (mPlayer.Exists())
            Battle.Models.DestroyAvatar(mPlayer);
        if (mEnemy.Exists())
            Battle.Models.Destroy(mEnemy);
    }
}
