/*
 * Checks how long a skill rests after use and how a skill finds its target from its arts. The
 * first test drives one doll's SkillComponent_Doll through use, recovery and restored values. The
 * second puts a burst skill with chosen arts into the set-up data before the battle is built, then
 * reads it back through the manager.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class SkillTests
{
    [Fact]
    public void ASkillRestsAfterItsUse()
    {
        using var battle = new BattleGame();
        var skill = battle.Dolls[0].GetComponent<SkillComponent_Doll>();
        int told = 0;
        skill.OnRecastTurnChangedCallback += _ => told++;
        Assert.True(skill.CanUseSkill);
        skill.Trigger(null, 5, RandomValue.Create(1));
        Assert.Equal([3], skill.GetRecastList());
        Assert.False(skill.CanUseSkill);
        skill.ReduceRecast(2);
        skill.ReduceRecast(2);
        skill.ReduceRecast(2);
        Assert.True(skill.CanUseSkill);
        // The use and two reductions are told: 3, then 1, then 0. The third reduction finds 0 and
        // changes nothing, so it is silent.
        Assert.Equal(3, told);
        skill.ApplyRecastList([9]);
        // A restored rest of 9 is cut down to 3, the skill's full rest.
        Assert.Equal([3], skill.GetRecastList());
        skill.ApplyRecastList([]);
        // A list with no entry for the skill leaves its rest as it was.
        Assert.Equal([3], skill.GetRecastList());
        // FindSkill gives the skill's index, or -1 for an id the doll does not have.
        Assert.Equal((0, -1), (skill.FindSkill(101), skill.FindSkill(102)));
    }

    /// <summary>Roles of the arts, then whether a target must be chosen and on which side.</summary>
    [Theory]
    [InlineData(new[] { ETargetRoleType.Common_OpponentAll }, false, ETargetSide.Opponent)]
    [InlineData(new[] { ETargetRoleType.Common_OpponentTarget, ETargetRoleType.Common_AllyTarget }, true, ETargetSide.Ally)]
    [InlineData(new[] { ETargetRoleType.Common_OpponentTarget, ETargetRoleType.Common_Self }, true, ETargetSide.Opponent)]
    [InlineData(new ETargetRoleType[0], false, ETargetSide.Ally)]
    public void AnArtThatNeedsATargetDecidesForItsSkill(ETargetRoleType[] roles, bool isNeedTarget, ETargetSide side)
    {
        var arts = roles.Select((role, index) => new ArtDataGenerator { Id = 50 + index, TargetTypeId = (int)role }).ToList();
        List<ArtParameterRawDataGenerator> parameters =
        [
            .. arts.Select(art => new ArtParameterRawData_BurstGenerator
            {
                ArtId = art.Id,
                Effect = [],
                Grow = [],
            }),
        ];
        using var battle = new BattleGame(changes: setUp =>
        {
            setUp._ArtData.AddRange(arts);
            setUp._BurstSkillData.Add(
                new()
                {
                    Id = 77,
                    Name = "",
                    Caption = "",
                    Description = "",
                    ArtParameterRawData = parameters,
                }
            );
        });
        var skill = new Skill_Burst(battle.Manager.GetSkillData<SkillData_QuestBurst>(77), 1);
        // Two arts that both need a target end on the side of the later one, Ally. An art on
        // oneself needs none, so it leaves the Opponent before it standing.
        Assert.Equal((isNeedTarget, side), (skill.IsNeedTarget, skill.TargetSide));
        // An index past the last art still gives an art, one aimed at all allies, instead of
        // throwing.
        Assert.Equal(ETargetRoleType.Common_AllyAll, skill.GetArt(9).TargetTypeId.TargetRoleType);
    }
}
