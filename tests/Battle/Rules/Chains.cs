/*
 * Turns tuples of doll, drive type and enemy into a computed chain and writes its outcome into the
 * battle. Plan lets the game's own drive component build the list of attacks, Sequence looks up
 * their characters, Chain executes the sequence, and Show applies the result. Characters are found
 * through BattleManager.Instance, so the BattleGame has to be alive while a sequence is built.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using DriveLane = Vantrel.Battle.DriveLane;

namespace Vantrel.Tests.Battle;

/// <summary>Plans, computes and carries out chains of normal attacks.</summary>
internal static class Chains
{
    /// <summary>The outcome of drives, each of a doll on an enemy.</summary>
    public static CombatResultData_Attack_List Chain(
        this BattleGame battle,
        RandomValue random,
        params (int Doll, EDriveType Drive, int Enemy)[] drives
    ) => (CombatResultData_Attack_List)battle.Sequence(random, drives).Execute();

    /// <summary>
    /// Prepares without computing, so that a caller can run or measure Execute by itself.
    /// </summary>
    public static CombatProcessSequence Sequence(
        this BattleGame battle,
        RandomValue random,
        params (int Doll, EDriveType Drive, int Enemy)[] drives
    )
    {
        var plan = battle.Plan(drives);
        var attacks = plan.ConvertAll(attack => new NormalAttackInformation2(
            Character(attack.AttackerCharacterId),
            Character(attack.DefenderCharacterId),
            attack._DriveType,
            attack.ExtraInformationList
        ));
        return new CombatProcessSequence_Attack_List_Quest(new(attacks, DriveEffectCutinIdUtility.CreateId(plan), random));
    }

    public static List<NormalAttackInformation> Plan(
        this BattleGame battle,
        params (int Doll, EDriveType Drive, int Enemy)[] drives
    )
    {
        // Lanes and selected items both follow the order of the tuples, so the first tuple's doll
        // drives in the first lane, and so on.
        var offer = new Offer(battle.Manager.OwnPlayer, [.. drives.Select(drive => drive.Drive)]);
        var data = new NormalAttackData();
        offer.CalculateAttackData(
            data,
            [.. drives.Select(drive => new PlayerDriveComponent.SelectedItem(drive.Doll, battle.Enemies[drive.Enemy]))]
        );
        return data.InformationList;
    }

    /// <summary>Writes a chain into its characters, as its cut scenes would.</summary>
    public static void Show(CombatResultData_Attack_List chain)
    {
        // One scene shows all that a doll does alone, attack by attack.
        Show(
            chain._DriveEffectCutinId.IsOverDrive
                ? chain.AttackResultDataList.Select(attack => attack.CalculateTotalNormalAttackResultData())
                : chain.AttackResultDataList.SelectMany(Hits)
        );
        // The hits are written before this, the links after it, in the order they were made.
        chain.Apply();
        foreach (var link in chain.LinkResultDataList)
            link.Apply();
    }

    /// <summary>Cut scenes report a number of no meaning for hits that do not land.</summary>
    public static void Show(IEnumerable<IDamageResultData> hits)
    {
        // 999999 is far above the HP these tests give anyone, so taking it for damage would kill
        // the character and fail the test.
        foreach (var hit in hits)
            DamageResultDataApplyer.Apply(hit, true, hit.IsMiss || hit.IsAvoid ? 999999 : hit.Damage);
    }

    /// <summary>
    /// A joint blow counts as one hit, its total, while other attacks give their hits singly. Three
    /// dolls with 1, 3 and 1 hits thus yield six numbers: five single ones and the joint one.
    /// </summary>
    public static IEnumerable<DamageResultData_NormalAttack> Hits(CombatResultData_Attack_Drive attack) =>
        attack is CombatResultData_Attack_Synchro joint
            ? [joint.TotalDamageResultData]
            : attack.ResultDataList.SelectMany(single => single.DamageResultDataList);

    private static BattleCharacter Character(CharacterId id) => BattleManager.Instance.FindBattleCharacter(id)!;

    /// <summary>Offers one drive of each doll.</summary>
    private sealed class Offer(BattleCharacter player, EDriveType[] lanes) : PlayerDriveComponent(player)
    {
        /// <summary>
        /// One drive for each doll in the order of SlaveList, so a doll's number is also its place
        /// among the drives.
        /// </summary>
        public override DriveInformation[] ViewerDrives =>
            [.. _BattleCharacter.SlaveList.Select(doll => new DriveInformation(doll._CharacterId, false))];
        public override DriveLane[] _DriveLane => LogicDriveLane;
        public override DriveLane[] LogicDriveLane => [.. lanes.Select(lane => new DriveLane(lane, default))];
        public override bool CanUseSmash { get; set; }

        /// <summary>
        /// Plan calls CalculateAttackData and reads the list itself, so nothing has to start an
        /// attack here.
        /// </summary>
        public override void TriggerNormalAttack(NormalAttackData data) { }

        public override void SelectCharacter(int driveIndex) { }

        public override void UnselectCharacter(int driveIndex) { }
    }
}
