/*
 * Sorts the states of a battle into kinds that others can test by bit mask, as in (type & Battle)
 * != 0. A state reports its kind through StateType, and BattleManager tells listeners only when
 * the kind differs from the last one.
 */
namespace Vantrel.Battle;

public partial class BattleManager
{
    /// <summary>What a state of the battle means to others; the masks cover several.</summary>
    [Flags]
    public enum EStateType
    {
        None = 0,
        /// <summary>
        /// Equal to None, so a state that reports it matches no mask.
        /// </summary>
        PrivateState = 0,
        BattlePrepare = 1,
        BattleStart = 2,

        /// <summary>Commands are accepted.</summary>
        BattleLoop = 4,
        CoreAttackStartPrepare = 8,
        CoreAttackStart = 16,
        CoreAttack = 32,
        CoreAttackEnd = 64,
        BurstBattleStartPrepare = 128,
        BurstBattleStart = 256,
        BurstBattle = 512,
        BurstBattleResult = 1024,
        BattleFinish = 2048,
        BattleClear = 4096,
        BattleFailed = 8192,
        PhaseBegin = 16384,
        PhaseEnd = 32768,
        DuelPrepare = 65536,
        DuelBegin = 131072,
        DuelCore = 262144,
        DuelBreak = 524288,
        DuelEnd = 1048576,
        InitializeNetwork = 1048576,
        InitializeDynamicData = 2097152,

        /// <summary>
        /// 1 | 2 | 4 = 7, which leaves out PhaseBegin (16384) and PhaseEnd (32768).
        /// </summary>
        Battle = BattlePrepare | BattleStart | BattleLoop,
        Core = CoreAttackStartPrepare | CoreAttackStart | CoreAttack | CoreAttackEnd,
        Duel = DuelPrepare | DuelBegin | DuelCore | DuelBreak | DuelEnd,
    }
}
