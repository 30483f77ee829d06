/*
 * Shows shots at a core whose outcome is already known from the result data. The common base finds
 * the local player's dolls and builds the scene; one command adds a run with the ball and the
 * guards to get past, the other plays a single shot of a rush. Both wait until the local player's
 * dolls are loaded before they bring them on. The rush shot also tells the score when its points
 * may be shown, and does so even if it is cut short.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Common;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>A command whose points the screen's score waits for.</summary>
public interface IGvgScoreLockable
{
    Action<IGvgScoreLockable>? OnUnlockedGvgScoreCallback { get; set; }
}

/// <summary>A shot at a core. Only the local player's is seen with its dolls.</summary>
public abstract class Command_ShootBase(Command_AttackBase.InitialData initialData) : Command_AttackBase(initialData)
{
    private const int ShootCallback = 50;

    /// <summary>What his side gets for the shot.</summary>
    public int AttackerTotalPoint =>
        ResultData.AttackerTeamResultData.TotalGvgPoint + ResultData.AttackerTeamResultData.TotalKillPoint;

    protected bool IsOwn => Attacker.IsLocalPlayer();

    /// <summary>
    /// Worked out at the first use and then kept, so the variant, the scene and the dolls brought
    /// on agree. The limit is applied before the search: a doll that is not among the player's own
    /// is dropped, and no later one takes her place. Their order sets which script each gets.
    /// </summary>
    protected List<BattleCharacter> Dolls =>
        field ??= !IsOwn
            ? []
            :
            [
                .. ResultData
                    .AttackerTeamResultData.TargetResultDataList.Take(GvgConfig.DuelDollMaxCount)
                    .Select(doll => Attacker.SlaveList.Find(own => own._CharacterId.Id == doll._CharacterId))
                    .OfType<BattleCharacter>(),
            ];

    /// <summary>Picks among scripts by the number of dolls.</summary>
    protected int Variant => Math.Max(Dolls.Count - 1, 0);

    protected void BringOnDolls()
    {
        foreach (var doll in Dolls.Cast<BattleCharacter_Doll_Gvg>())
        {
            doll.SetVisible(true);
            // Undoes SetVisible too, since it hides her. Act is pushed after it and so undone
            // before it: she is idle again when she goes back.
            OnLeaving(doll.ReturnToOwner);
            Act(doll);
        }
    }

    /// <summary>The scene of a shot that nobody stands against.</summary>
    protected BattleScene AtBareCore()
    {
        // Three dolls of his own pick set 2, and one or none picks set 0. Other players' shots
        // have no dolls listed and use the last set.
        var scripts = IsOwn ? GvgScripts.CoreAttack[Variant] : GvgScripts.CoreAttack[^1];
        return Shoots(new BattleScene(GvgScripts.CoreAttack[0][IsOwn ? 1 : 0]), scripts[0], scripts);
    }

    /// <param name="view">For the camera and the player.</param>
    /// <param name="scripts">For the dolls and the core.</param>
    protected BattleScene Shoots(BattleScene scene, ScriptName view, ScriptSet scripts) =>
        Hits(scene, scripts[0])
            .CastCamera(view)
            .Cast(Type_AttackerOwner, view, Attacker)
            .CastAll(Type_Attacker, scripts, Dolls.Index())
            .Shares(Type_Camera, Type_Camera | ShootCallback, (SceneObject? _) => Battle.PlayLiveVoice(EGvgLiveVoiceName.Shoot));
}

/// <summary>
/// The tenth link of a chain: a run with the ball, and a shot. The local player has to get past a keeper and two defenders.
/// </summary>
public class Command_CoreAssault(Command_CoreAssault.InitialData initialData) : Command_ShootBase(initialData)
{
    private const int DefenderSlaveVariationNumber = 3;
    private const int DefenderMaxCount = 2;
    private const int DefenseMaxPattern = 2;
    private const int StartSound = 106;

    /// <summary>
    /// For the guards after the keeper, in this order. It needs as many roles as DefenderMaxCount,
    /// since a guard without a role would be blocked but not cast.
    /// </summary>
    private static readonly CutSceneScriptId[] sDefenderRoles = [Type_Weapon, Type_CameraMan];

    protected override IEnumerable<Func<bool>> Run()
    {
        Hold(Defender);
        var guards = IsOwn ? FindRandomAliveDefender() : [];
        // Blocked in the same step in which they were found free, before the first wait, so that
        // nothing else takes them while the attacker waits in line.
        guards.ForEach(Block);
        // WaitFor is an iterator as well, and a bare call would run none of it; its conditions
        // have to be handed on one by one. It gives up the reservation at its end, and Block
        // follows without a wait between, so no other command slips in.
        foreach (var until in WaitFor(Attacker))
            yield return until;
        Block(Attacker);
        Act(Attacker);
        GvgBattleManager.Sounds.PlaySoundEffect(StartSound, 0);
        Aim(Attacker, guards.FirstOrDefault());
        if (!IsOwn)
        {
            // RunTo is called anew each time the condition is asked: it moves him on and tells
            // whether he is there.
            yield return () => Attacker.RunTo(GvgConfig.CoreAssaultBallPosition);
            yield return () =>
                Attacker.RunTo(
                    Defender.Body.Transform.Position
                        + Defender.Body.Transform.Direction(GvgConfig.CoreAssaultAttackOffsetPosition)
                );
        }
        yield return () => Battle.IsLocalPlayerDollsLoaded;

        if (IsOwn)
            TakeCamera();
        BringOnDolls();
        HideBall();
        yield return Play(guards.Count == 0 ? AtBareCore() : Past(guards), [Attacker, .. guards]);
        // Not reached if the command is cut short. Then he stays where he is until his AI finds
        // him idle and free in front, and runs him back.
        Attacker.MoveToSpawnPoint();
    }

    /// <summary>The keeper first.</summary>
    private List<BattleCharacter> FindRandomAliveDefender()
    {
        var free = Battle.TeamOf(Defender.TeamId).CharacterList.FindAll(GvgCharacters.IsFreeInFront);
        List<BattleCharacter> guards = [];
        // With "<=" the loop ends at three: the keeper and two defenders. If nobody is free the
        // list stays empty, and the shot is shown at a bare core.
        while (free.Count > 0 && guards.Count <= DefenderMaxCount)
            guards.Add(ShowRandom.Source.TakeOneOf(free));
        return guards;
    }

    private void TakeCamera()
    {
        // Pushed first so that it runs last. The free state ignores ResetTransform; only after the
        // camera state has been popped can the row's own state take the camera straight to its
        // place.
        OnLeaving(Battle.GvgCamera.ResetTransform);
        FreeCamera();
        KeepPlace(Battle.GvgCamera);
    }

    private void HideBall()
    {
        var ball = IsOwn ? Battle.FieldObject_BallAndLine : Battle.FieldObject_BallOnly;
        ball.SetActive(false);
        // Decided on leaving, not now: the lone ball always comes back, the one with the line only
        // if the ball is in play at that moment.
        OnLeaving(() => ball.SetActive(ball == Battle.FieldObject_BallOnly || Battle.IsBallInPlay));
    }

    private BattleScene Past(List<BattleCharacter> guards)
    {
        var common = GvgScripts.CoreAssault[0];
        // The camera, the player and the keeper keep to set 0, while the dolls and the other
        // guards follow the number of dolls. With three dolls that is set 2; with one or none both
        // are the same set.
        var scripts = GvgScripts.CoreAssault[Variant];
        int pattern = SimpleRandom.Range(1, DefenseMaxPattern + 1, Battle.RandomSeed).IntValue;
        var scene = Shoots(new BattleScene(common[0]), common[pattern], scripts)
            .Cast(Type_DefenderSlave, common[ShowRandom.Source.Int(0, DefenderSlaveVariationNumber)], guards[0]);
        // Zip stops at the shorter list, so a keeper alone gives no round and two guards fill only
        // the first role.
        foreach (var (role, guard) in sDefenderRoles.Zip(guards.Skip(1)))
        {
            scene.Cast(role, scripts[pattern], guard);
            var mayFade = guard.GetComponent<ModelAlphaDisplayComponent>().IsEnable;
            mayFade.PushValue(false);
            OnLeaving(mayFade.PopValue);
        }
        return scene;
    }

    /// <inheritdoc/>
    public new class InitialData(AttackResultData resultData) : Command_AttackBase.InitialData(resultData)
    {
        public override Command Create() => new Command_CoreAssault(this);
    }
}

/// <summary>One shot of a rush on a bare core. The local player sees the busy sign until it is the turn of his own.</summary>
public class Command_CoreAttack(Command_CoreAttack.InitialData initialData) : Command_ShootBase(initialData), IGvgScoreLockable
{
    private bool mIsWaitedFor;
    private bool mIsCounted;

    public Action<IGvgScoreLockable>? OnUnlockedGvgScoreCallback { get; set; }

    private static BusyIconManager? BusyIcon => ServiceLocator.Get<BusyIconManager>();

    protected override void OnEnterCommandList()
    {
        // Remembered so that the sign is closed just as often as it was opened.
        mIsWaitedFor = IsOwn;
        if (mIsWaitedFor)
            BusyIcon?.Open(BusyIconManager.Category.GvgAction);
    }

    protected override IEnumerable<Func<bool>> Run()
    {
        yield return () => Battle.IsLocalPlayerDollsLoaded;
        EndWait();
        if (IsOwn)
        {
            // Until he is done, a tactic of his has the camera.
            yield return () => Free(Attacker);
            Hold(Attacker);
            KeepPlace(Battle.GvgCamera);
        }
        Hold(Defender);
        Attacker.SetVisible(true);
        // Hidden whatever he was before, unlike with Show, which would bring back his former
        // state.
        OnLeaving(() => Attacker.SetVisible(false));
        Act(Attacker);
        BringOnDolls();
        yield return Play(AtBareCore(), [Attacker]);

        // Set before the call, so that OnDestroyCommand does not report the same shot a second
        // time.
        mIsCounted = true;
        Battle.Surroundings.CountShot(ResultData, () => OnUnlockedGvgScoreCallback?.Invoke(this));
    }

    /// <summary>
    /// Runs for a shot that never had its turn or was cut short as well. Without it the busy sign
    /// would stay open, and the score would wait for points that nobody releases.
    /// </summary>
    protected override void OnDestroyCommand()
    {
        base.OnDestroyCommand();
        EndWait();
        if (!mIsCounted)
            OnUnlockedGvgScoreCallback?.Invoke(this);
    }

    /// <summary>
    /// Called both when the shot's turn comes and when the command is destroyed; the second call
    /// does nothing.
    /// </summary>
    private void EndWait()
    {
        if (mIsWaitedFor)
            BusyIcon?.Close(BusyIconManager.Category.GvgAction);
        mIsWaitedFor = false;
    }

    /// <inheritdoc/>
    public new class InitialData(AttackResultData resultData) : Command_AttackBase.InitialData(resultData)
    {
        public override Command Create() => new Command_CoreAttack(this);
    }
}
