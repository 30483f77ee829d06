/*
 * Keeps what belongs to a player of a guild battle: his counters, his score, his type and the
 * trigger of his attack chain. The first three store values and tell listeners through a callback,
 * which runs after the new values are in place. The trigger turns a planned chain into a command
 * for the battle manager, and needs a registered duel team provider for that.
 */
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>A player's counters, and how he circles about his place.</summary>
public class BasicInformationComponent_Player(BattleCharacter player) : BasicInformationComponent(player)
{
    /// <summary>Raised by every update.</summary>
    public Action<BasicInformationComponent_Player>? OnInformationChangedCallback;

    /// <summary>In each frame.</summary>
    public float IdleTimeMoveDeltaRadian { get; private set; }

    // How far he goes from his place, along the field and across it.
    public float IdleTimeMoveDistanceZ { get; } = GvgConfig.IdleTimeCharacterMovingDistanceZ;
    public float IdleTimeMoveDistanceX { get; } = GvgConfig.IdleTimeCharacterMovingDistanceX;

    public int AttackedCount { get; private set; }
    public int KilledCount { get; private set; }
    public int ShootedCount { get; private set; }

    /// <summary>
    /// Needs the formation component on the same character; until this has run, the step is zero.
    /// </summary>
    public void InitializeProperty()
    {
        var times = GvgConfig.IdleTimeCharacterMovingLoopTime;
        int slot = GetComponent<FormationComponent>()._FormationId.Index;
        // A full circle is split over the frames of one loop: at 60 frames a second and a loop
        // time of 2, the step is 6.283 / 60 / 2, about 0.052, so 120 frames close it. Slots beyond
        // the table wrap round, so with three times slot 4 takes the second.
        IdleTimeMoveDeltaRadian = MathF.Tau / App.Clock.TargetFps / times[slot % times.Length];
    }

    public void UpdatePlayerInformation(int attackedCount, int killedCount, int shotCount)
    {
        AttackedCount = attackedCount;
        KilledCount = killedCount;
        ShootedCount = shotCount;
        OnInformationChangedCallback?.Invoke(this);
    }
}

/// <summary>The points that a player has earned.</summary>
public class ScoreComponent(BattleCharacter player) : BattleCharacterComponent(player), INullComponent
{
    public Action<ScoreComponent>? OnScoreChangedCallback;

    public int Score
    {
        get;
        set
        {
            // An equal value is dropped; since the score starts at zero, setting zero first tells
            // nobody.
            if (value == field)
                return;
            field = value;
            OnScoreChangedCallback?.Invoke(this);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new Private_Null(character);

    private sealed class Private_Null(BattleCharacter character) : ScoreComponent(character)
    {
        public override bool IsNull => true;
    }
}

/// <summary>Whether a person is playing, or the server for him.</summary>
public class GvgPlayerTypeComponent(BattleCharacter player, EGvgPlayerType type) : BattleCharacterComponent(player)
{
    public Action<EGvgPlayerType>? OnPlayerTypeChangedCallback;

    /// <summary>
    /// The type given at construction raises no callback, so a listener has to read it here once.
    /// </summary>
    public EGvgPlayerType PlayerType { get; private set; } = type;

    public void UpdatePlayerType(EGvgPlayerType newType)
    {
        if (newType == PlayerType)
            return;
        PlayerType = newType;
        OnPlayerTypeChangedCallback?.Invoke(newType);
    }
}

/// <summary>Starts the chain that the player has planned in a duel.</summary>
public class NormalAttackTriggerComponent_Gvg(BattleCharacter player) : NormalAttackTriggerComponent(player)
{
    /// <summary>The last chain.</summary>
    public NormalAttackData? _NormalAttackData { get; private set; }

    protected override void OnTriggered(TriggerParameter parameter)
    {
        _NormalAttackData = ((Parameter)parameter).AttackData;
        var planned = _NormalAttackData.InformationList;
        var attacks = planned.ConvertAll(NormalAttackInformation2.Of);
        // The first link stands for the whole chain, so the chain must not be empty. In a guild
        // duel GetTeam goes by the owner, so a doll as defender leads to her player's team.
        ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(attacks[0].Defender).BeingAttacked();
        GvgBattleManager.Commands.GenerateCommand(
            new Command_NormalAttack_List_GvgDuel.InitialData(attacks, DriveEffectCutinIdUtility.CreateId(planned)),
            true
        );
    }

    /// <summary>The planned attacks.</summary>
    public class Parameter(NormalAttackData attackData) : TriggerParameter
    {
        public NormalAttackData AttackData => attackData;
    }
}
