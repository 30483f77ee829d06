/*
 * Shows characters falling, reviving and changing rows, and settles their state afterwards. Where
 * a command has a Run, it waits or plays the scene, while lasting changes of row, visibility and
 * callbacks belong to OnDestroyCommand. Several of those steps read HP or row again, since either
 * may have changed during the wait. Command_Dead also looks at the queued field attacks, so that a
 * fall does not overtake its blow.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

// Falling, rising and changing rows. A command that is dropped unseen still leaves its character as its HP and its row say.

/// <summary>The last blow of a duel sends the loser flying.</summary>
public class Command_Break(Command_Break.InitialData initialData) : GvgCommand<Command_Break.InitialData>(initialData)
{
    protected override IEnumerable<Func<bool>> Run()
    {
        var winner = _InitialData.Attacker;
        var loser = _InitialData.Defender;
        var scripts = GvgScripts.Break;
        // Passes 1 to Filmed when the local player is the loser, and 0 when anyone else is.
        var scene = scripts
            .Filmed(loser.IsLocalPlayer() ? 1 : 0)
            .Cast(Type_AttackerOwner, scripts[0], winner)
            .Cast(Type_Defender, scripts[0], loser);
        Command_Dead.SoundLastFall(loser);
        Battle.PlayLiveVoice(EGvgLiveVoiceName.Break);
        yield return Play(scene, [winner, loser]);
    }

    /// <summary>
    /// Moves the loser back without asking for his HP, unlike Command_Dead: losing the duel is
    /// enough.
    /// </summary>
    protected override void OnDestroyCommand() => _InitialData.Defender.MoveToRow(FormationId.Backward);

    /// <summary>Who has broken whom.</summary>
    public class InitialData(BattleCharacter attacker, BattleCharacter defender) : PairData(attacker, defender)
    {
        public override Command Create() => new Command_Break(this);
    }
}

/// <summary>A player falls, once the blow that has felled him has been seen, and goes to the back row.</summary>
public class Command_Dead(Command_Dead.InitialData initialData) : GvgCommand<Command_Dead.InitialData>(initialData)
{
    private const int LastFallSound = 148;

    private List<Command_NormalAttack> mBlows = [];

    private BattleCharacter Fallen => _InitialData._BattleCharacter;

    /// <summary>
    /// Sounds only when the whole team of the fallen is dead, so a fall with one teammate still
    /// alive is silent. Command_Break uses it too.
    /// </summary>
    internal static void SoundLastFall(BattleCharacter fallen)
    {
        if (Battle.TeamOf(fallen.TeamId).IsAllCharactersDead)
            GvgBattleManager.Sounds.PlaySoundEffect(LastFallSound, 0);
    }

    /// <summary>
    /// Collects the attacks on this player that are in the list when the command enters it. Attacks
    /// queued later are not waited for.
    /// </summary>
    protected override void OnEnterCommandList() =>
        mBlows = [
            .. GvgBattleManager.Commands.Commands.OfType<Command_NormalAttack>().Where(attack => attack.Defender == Fallen),
        ];

    protected override IEnumerable<Func<bool>> Run()
    {
        SoundLastFall(Fallen);
        // Waits until no scene has the player and each collected blow is over. IsOver is also set
        // for a blow that was dropped, so that one cannot hold up the fall. With no blows
        // TrueForAll is true at once.
        yield return () => !Fallen.IsBusy() && mBlows.TrueForAll(blow => blow.IsOver);
        // An unseen player gets no scene. The move to the back row does not depend on it, as it is
        // done in OnDestroyCommand.
        if (!Fallen.IsVisible)
            yield break;
        Block(Fallen);
        yield return Play(new BattleScene(GvgScripts.Dead[0]).Cast(Type_AttackerOwner, GvgScripts.Dead[0], Fallen), [Fallen]);
    }

    protected override void OnDestroyCommand()
    {
        // He may have been revived while the command waited, and then keeps his row.
        if (Fallen.IsDead())
            Fallen.MoveToRow(FormationId.Backward);
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter player) : CharacterData(player)
    {
        public override Command Create() => new Command_Dead(this);
    }
}

/// <summary>A doll falls. That is seen only in a duel.</summary>
public class Command_Dead_Doll(Command_Dead_Doll.InitialData initialData) : GvgCommand<Command_Dead_Doll.InitialData>(initialData)
{
    protected override IEnumerable<Func<bool>> Run()
    {
        var doll = _InitialData._BattleCharacter;
        yield return () => !doll.IsBusy();
        // Registered before the early exit below, so the doll is made solid whether or not its
        // fall is shown.
        OnLeaving(doll.MakeSolid);
        // Asked after the wait, because the duel can have ended or the doll's object can have gone
        // in the meantime.
        if (Battle.CurrentStateType != BattleManager.EStateType.DuelCore || doll.gameObject == null)
            yield break;
        yield return Play(new BattleScene(GvgScripts.DeadDoll[0]).Cast(Type_AttackerOwner, GvgScripts.DeadDoll[0], doll), []);
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter doll) : CharacterData(doll)
    {
        public override Command Create() => new Command_Dead_Doll(this);
    }
}

/// <summary>A player or a doll counts as alive again, as soon as no scene has it.</summary>
public class Command_Revive(Command_Revive.InitialData initialData) : GvgCommand<Command_Revive.InitialData>(initialData)
{
    private BattleCharacter Revived => _InitialData._BattleCharacter;

    protected override IEnumerable<Func<bool>> Run()
    {
        yield return () => !Revived.IsBusy();
    }

    protected override void OnDestroyCommand()
    {
        // If the character has died again during the wait, neither the renderers nor the revive
        // callback are touched.
        if (Revived.IsDead())
            return;
        Revived.EnableRenderers(true);
        // Only a doll is sent back to its waiting animation; the renderers and the callback
        // concern players as well.
        if (Revived is BattleCharacter_Doll)
            Revived._Animator?.Play(AnimatorKey.Wait);
        var damageable = Revived.GetComponent<DamageableComponent>();
        damageable.OnCharacterReviveCallback?.Invoke(damageable);
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter character) : CharacterData(character)
    {
        public override Command Create() => new Command_Revive(this);
    }
}

/// <summary>A player runs off the field.</summary>
public class Command_ChangeFormationToBackward(Command_ChangeFormationToBackward.InitialData initialData)
    : GvgCommand<Command_ChangeFormationToBackward.InitialData>(initialData)
{
    private BattleCharacter Player => _InitialData._BattleCharacter;

    protected override IEnumerable<Func<bool>> Run()
    {
        yield return () => !Player.IsBusy();
        Block(Player);
        // Calls RunTo at each check and is done when that returns true. The team id is the index
        // of the position to run to.
        yield return () => Player.RunTo(GvgConfig.BackwardPositionList[Player.TeamId]);
    }

    protected override void OnDestroyCommand()
    {
        var formation = Player.GetComponent<FormationComponent>();
        // The callback is raised in any case, but hiding depends on the present row: a player who
        // has returned to the front meanwhile stays visible.
        formation.OnMoveBackwardCallback?.Invoke(formation);
        if (!Player.IsForward())
            Player.SetVisible(false);
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter player) : CharacterData(player)
    {
        public override Command Create() => new Command_ChangeFormationToBackward(this);
    }
}

/// <summary>A player is seen again. He finds his own way to his place.</summary>
public class Command_ChangeFormationToForward(Command_ChangeFormationToForward.InitialData initialData)
    : Command<Command_ChangeFormationToForward.InitialData>(initialData)
{
    /// <summary>
    /// There is no Run here, as nothing is played or awaited. The callback is raised in any case,
    /// and the player is shown only if he is still in the front row.
    /// </summary>
    protected override void OnDestroyCommand()
    {
        var player = _InitialData._BattleCharacter;
        var formation = player.GetComponent<FormationComponent>();
        formation.OnMoveForwardCallback?.Invoke(formation);
        if (player.IsForward())
            player.SetVisible(true);
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter player) : CharacterData(player)
    {
        public override Command Create() => new Command_ChangeFormationToForward(this);
    }
}
