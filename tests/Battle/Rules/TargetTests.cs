/*
 * Checks whom an art reaches and how a component holds on to its target. A TargetTypeId packs
 * role, limits and priority into one int; Find hands it to the registered TargetFilterBase, and
 * Show turns the characters found into letters, so that expectations read as short strings. The
 * order of the letters is the order of the list and is compared too. Aim, at the end, stands in
 * for a component that chooses a new target when it loses the old one.
 */
using Vantrel.Battle;
using Vantrel.Records;
using Priority = Vantrel.Records.ETargetPriorityType;
using Role = Vantrel.Records.ETargetRoleType;

namespace Vantrel.Tests.Battle;

public class TargetTests
{
    /// <summary>
    /// The dolls are a to e, the enemies A to C. Here b has fallen, a has 1000 of 2400 HP, c is poisoned, C has escaped, and
    /// doll e chooses enemy B.
    /// </summary>
    [Theory]
    [InlineData(Role.Common_Self, Priority.GreaterHp, "e", "A")]
    [InlineData(Role.Common_AllyAll, Priority.GreaterHp, "acde", "ABC")]
    [InlineData(Role.Common_AllyAll, Priority.GreaterStatusBad, "c", "")]
    [InlineData(Role.Common_AllyAll, Priority.None, "acde", "ABC")]
    [InlineData(Role.Common_AllyDeadOne, Priority.GreaterHp, "b", "")]
    [InlineData(Role.Common_AllyOne, Priority.LessHp, "a", "A")]
    [InlineData(Role.Common_AllyOne, Priority.GreaterHp, "d", "C")]
    [InlineData(Role.Common_AllyOne, Priority.GreaterDamageAndCanHeal, "a", "A")]
    [InlineData(Role.Common_AllyOne, Priority.LessAttackPoint, "d", "A")]
    [InlineData(Role.Common_AllyOne, Priority.GreaterDefencePoint, "d", "C")]
    [InlineData(Role.Common_AllyOne, Priority.GreaterBp, "a", "A")]
    [InlineData(Role.Common_AllyTarget, Priority.GreaterHp, "B", "B")]
    [InlineData(Role.Common_OpponentOne, Priority.GreaterMaxHp, "A", "d")]
    [InlineData(Role.Common_OpponentTarget, Priority.GreaterStatusUp, "", "")]
    [InlineData(Role.Common_OpponentAll, Priority.GreaterHp, "AB", "acde")]
    [InlineData(Role.Tactics_OpponentCore, Priority.GreaterHp, "", "")]
    [InlineData((Role)19, Priority.GreaterHp, "", "")]
    public void AnArtReachesItsTargets(Role role, Priority priority, string byDoll, string byEnemy)
    {
        using var battle = new BattleGame();
        battle.Dolls[0].GetComponent<DamageableComponent>().Hp = 1000;
        battle.Dolls[1].GetComponent<DamageableComponent>().Hp = 0;
        battle
            .Dolls[2]
            .GetComponent<StatusComponent>()
            .AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.Poison, 0.1f)!);
        // An escaped enemy is out of its opponents' reach, but its own side still finds it:
        // Common_OpponentAll gives a doll AB, Common_AllyAll gives enemy A all of ABC.
        battle.Enemies[2].GetComponent<EscapeableComponent>().IsEscaped = true;
        Assert.Equal((byDoll, byEnemy), (Reached(battle.Dolls[4]), Reached(battle.Enemies[0])));

        // Both attackers get enemy B as the chosen target. Common_AllyTarget returns it even to a
        // doll, although B is not on its side.
        string Reached(BattleCharacter attacker)
        {
            int id = (int)role | (int)priority << TargetTypeId.TargetPriorityTypeOffset;
            return Show(battle, Find(attacker, battle.Enemies[1], id, out _));
        }
    }

    [Fact]
    public void LimitsOnForceAndGenderShutTargetsOut()
    {
        using var battle = new BattleGame();
        // The flags stand for force, gender and role in this order, and an empty list sets no
        // limit. The third force is green, which only enemy A has.
        int green = TargetTypeId.GenerateId(Role.Common_OpponentAll, [false, false, true], [], [], Priority.GreaterHp);
        Assert.Equal("A", Show(battle, Find(battle.Dolls[0], null, green, out var missed)));
        // Those whom the role would reach but the limit shuts out come back in the separate list.
        Assert.Equal("BC", Show(battle, missed));
        int male = TargetTypeId.GenerateId(Role.Common_AllyAll, [], [true], [], Priority.GreaterHp);
        Assert.Equal("", Show(battle, Find(battle.Dolls[0], null, male, out _)));
    }

    [Fact]
    public void ATargetIdPacksItsChoice()
    {
        int id = TargetTypeId.GenerateId(Role.Common_OpponentAll, [false, false, true], [], [true], Priority.TotalGreaterHp);
        Assert.Equal(0x02408027, id);
        var read = (TargetTypeId)id;
        Assert.Equal((Role.Common_OpponentAll, Priority.TotalGreaterHp), (read.TargetRoleType, read.TargetPriorityType));
        Assert.Equal((true, false), (read.IsExistForceType(EForceType.Green), read.IsExistForceType(EForceType.All)));
        Assert.Equal((true, false), (read.IsExistRoleType(ERoleType.Attack), read.IsExistRoleType(ERoleType.None)));
        // No gender was asked for, which reads as None, whereas the role list that was given does
        // not contain None.
        Assert.True(read.IsExistGenderType(EGenderType.None));
        // A role does not come back unchanged from every id: 3 together with the second force flag
        // reads as 19, a number that reaches nobody in AnArtReachesItsTargets.
        Assert.Equal(19, (int)new TargetTypeId((Role)3, [false, true], [], [], Priority.None).TargetRoleType);
    }

    [Fact]
    public void ARandomPriorityPicksOneOfTheBestFive()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        // Taking 0 to 5 HP off puts enemies that begin alike into a strict order, so that F ranks
        // sixth and must not be picked.
        for (int i = 0; i < 6; i++)
            battle.Enemies[i].GetComponent<DamageableComponent>().Hp -= i;
        var picked = new HashSet<string>();
        int id = TargetTypeId.GenerateId(Role.Common_OpponentOne, [], [], [], Priority.TotalGreaterHp);
        // The filter is given no random source, so the test relies on many tries. If the five are
        // equally likely, one of them stays out of 100 picks about once in a billion runs.
        for (int i = 0; i < 100; i++)
            picked.Add(Show(battle, Find(battle.Dolls[0], null, id, out _)));
        Assert.Equal(["A", "B", "C", "D", "E"], picked.Order());
    }

    [Fact]
    public void ATargetThatFallsOrLeavesIsGivenUp()
    {
        using var battle = new BattleGame();
        var aim = new Aim(battle.Dolls[0]) { Next = battle.Enemies[1] };
        aim.Target = battle.Enemies[0];
        int told = 0;
        // Added after the first target is set, so that told counts only later changes.
        aim.OnTargetChangedCallback += _ => told++;
        battle.Enemies[0].GetComponent<DamageableComponent>().Hp = 0;
        // UncheckedTarget already shows the replacement, so the death itself caused the change and
        // no reading of Target was needed.
        Assert.Equal((battle.Enemies[1], 1), (aim.UncheckedTarget, told));
        battle.Manager.DestroyBattleCharacter(battle.Enemies[1]);
        // Next still names the enemy that is being destroyed, so no target remains, and the
        // callback is not told.
        Assert.Equal((null, 1), (aim.UncheckedTarget, told));
        aim.Next = battle.Enemies[2];
        // Setting Next alone changes nothing in the component; reading Target is what makes it ask
        // for a new one.
        Assert.Same(battle.Enemies[2], aim.Target);
    }

    /// <summary>
    /// The defender may be null for roles that do not depend on a chosen target. The filter comes
    /// from the ServiceLocator, so a BattleGame has to be running.
    /// </summary>
    private static List<BattleCharacter> Find(
        BattleCharacter attacker,
        BattleCharacter? defender,
        int id,
        out List<BattleCharacter> missed
    ) => ServiceLocator.Require<TargetFilterBase>().GetTargetList(attacker, defender, (TargetTypeId)id, out missed, false);

    /// <summary>
    /// IndexOf gives -1 for anyone who is not a doll, and such a character is looked up among the
    /// enemies. One found in neither list would appear as @, the character before A.
    /// </summary>
    private static string Show(BattleGame battle, List<BattleCharacter> characters) =>
        string.Concat(
            characters.Select(character =>
                battle.Dolls.IndexOf(character) is >= 0 and var doll
                    ? (char)('a' + doll)
                    : (char)('A' + battle.Enemies.IndexOf(character))
            )
        );

    private sealed class Aim(BattleCharacter character) : TargetComponent(character)
    {
        public BattleCharacter? Next;

        /// <summary>
        /// Takes whatever Next holds at that moment, be it null or someone who is no longer fit to
        /// be a target.
        /// </summary>
        protected override void OnLostTarget() => Target = Next;
    }
}
