/*
 * Builds the messages that the tutorial's script feeds to the battle in place of a server's. Each
 * method fills a generator, partly through the shared helpers at the end, and turns it into the
 * view type that the battle reads. Scores and times are taken from the battle at the moment of the
 * call, so a message has to be built before the script changes what it reports. In the rush the
 * calls belong in the order RushBegins, AllyShoots, PlayerShoots, which count the remaining shots
 * down from 2 to 0.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>What the server would say in the tutorial's battle.</summary>
internal sealed class TutorialMessages(GvgBattleManager battle)
{
    /// <summary>
    /// The script starts the player with 100, so his attack appears to have cost 30.
    /// </summary>
    private const int BpAfterAttack = 70;
    private const int Items = 3;
    private const int Lanes = 3;
    private const int MvpShare = 5;
    private const float TimeAfterLastShot = 13;

    private BattleCharacter Own => battle.OwnPlayer;

    /// <summary>Deals the player his three dolls and the first once more.</summary>
    public static Downlink_Battle_PlayNormalAttackData DuelBegins(BattleCharacter own)
    {
        // The first id is dealt twice, so at least one doll is needed. Dolls 11, 12 and 13 give
        // the hand 11, 12, 13, 11, 0.
        int[] dolls = DollsOf(own);
        var hand = new DynamicLocalPlayerDataGenerator
        {
            Bp = BpAfterAttack,
            RecoveryItemNumber = Items,
            _DollData = [],
            _DriveData = new() { DollIds = [.. dolls, dolls[0], 0] },
            _DriveLane = new() { _DriveLane = [.. Enumerable.Range(0, Lanes).Select(_ => new DriveLaneGenerator())] },
        };
        return new Downlink_Battle_PlayNormalAttackDataGenerator
        {
            BeforeAttackerId = [],
            DynamicData = new()
            {
                Time = 1,
                BasicData = Basic(),
                _DynamicLocalPlayerData = [hand],
                _NetworkSequenceData = [],
            },
        }.ToView<Downlink_Battle_PlayNormalAttackData>();
    }

    /// <summary>
    /// Despite its name, RemainTime receives the battle's total time, so the rush ends with the
    /// battle.
    /// </summary>
    public NetworkSequenceData RushBegins() =>
        Rush(shotsLeft: 2, battle.TotalBattleTime).ToView<NetworkSequenceData_CoreAttack>();

    /// <summary>
    /// Leaves one shot, the player's, and stays in the core attack's sequence. The score is not
    /// part of it; the script adds the points itself.
    /// </summary>
    public Downlink_Battle_AttackResultData AllyShoots(BattleCharacter ally, int points) =>
        new Downlink_Battle_AttackResultDataGenerator
        {
            DynamicData = Update(BattleNetworkSequence.CoreAttack, Rush(shotsLeft: 1, battle.TotalBattleTime)),
            _AttackResultData = Shot(ally, points, damage: points),
        }.ToView<Downlink_Battle_AttackResultData>();

    /// <summary>Its sequence is passed over, since its time is that of the ally's shot.</summary>
    public Downlink_Battle_CoreAttackResultDataSelf PlayerShoots(int points)
    {
        var rush = Rush(shotsLeft: 0, TimeAfterLastShot);
        // A total, not a gain: 210018 and 17522 points give 227540. Once the script has raised the
        // score, the points would count twice.
        rush._DynamicTeamData = [new() { Score = battle.OwnTeam.Score + points, BonusEndTime = [] }];
        return new Downlink_Battle_CoreAttackResultDataSelfGenerator
        {
            Time = battle.LastDynamicUpdateTime,
            DynamicData = Update(BattleNetworkSequence.Normal, rush),
            _AttackResultData = Shot(Own, points, damage: 0),
        }.ToView<Downlink_Battle_CoreAttackResultDataSelf>();
    }

    /// <summary>
    /// Names the player's team as winner without comparing scores. His own share is a fifth of the
    /// team's score in whole numbers, so 227541 gives 45508.
    /// </summary>
    public NetworkSequenceData Victory() =>
        new NetworkSequenceData_ResultGenerator
        {
            MvpCharacterId = Own._CharacterId.Id,
            MvpScore = battle.OwnTeam.Score / MvpShare,
            WonTeamId = Own.TeamId,
            _DynamicTeamData = [],
        }.ToView<NetworkSequenceData_Result>();

    /// <summary>
    /// At most three, in the order of the slave list; a player with fewer gives a shorter array.
    /// </summary>
    private static int[] DollsOf(BattleCharacter player) =>
        [.. player.SlaveList.Take(3).Select(doll => (int)doll._CharacterId.Id)];

    /// <summary>
    /// Without an argument the list of end times stays empty, as in the duel's message.
    /// </summary>
    private static BasicDynamicDataGenerator Basic(params Float16[] coreAttackEnd) =>
        new()
        {
            _DynamicTeamData = [],
            _DynamicCharacterData = [],
            CoreAttackEndTime = [.. coreAttackEnd],
        };

    /// <summary>
    /// The attacking team is the player's in every shot, since the ally belongs to it too.
    /// </summary>
    private NetworkSequenceData_CoreAttackGenerator Rush(int shotsLeft, float ends) =>
        new()
        {
            AttackerTeamId = Own.TeamId,
            RemainAttackCount = shotsLeft,
            RemainTime = ends,
            _DynamicTeamData = [],
        };

    /// <summary>
    /// Carries the time of the last update instead of a new one, so it gives the battle's clock no
    /// later reading.
    /// </summary>
    private Downlink_Battle_DynamicDataGenerator Update(BattleNetworkSequence sequence, NetworkSequenceDataGenerator data) =>
        new()
        {
            Time = battle.LastDynamicUpdateTime,
            BasicData = Basic(new Float16(battle.TotalBattleTime)),
            _DynamicLocalPlayerData = [],
            _NetworkSequenceData = [data],
            NetworkSequence = (int)sequence,
        };

    /// <summary>
    /// Lists the attacker's own dolls on his side, and the opponents' core, with no dolls, as the
    /// defender. The points are also the defender's total damage, whatever damage is given for the
    /// attacker.
    /// </summary>
    private AttackResultDataGenerator Shot(BattleCharacter attacker, int points, int damage) =>
        new()
        {
            AttackerId = attacker._CharacterId.Id,
            AttackerTeamResultData = new()
            {
                TargetResultData = [.. DollsOf(attacker).Select(id => new AttackTargetResultDataGenerator { _CharacterId = id })],
                TotalDamage = damage,
                TotalGvgPoint = points,
            },
            DefenderId = battle.OpponentTeam.Core._CharacterId.Id,
            DefenderTeamResultData = new() { TargetResultData = [], TotalDamage = points },
            DebugData = [],
        };
}
