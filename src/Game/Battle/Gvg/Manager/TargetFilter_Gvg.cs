/*
 * Decides which characters each target role of an art may reach. The constructor registers one
 * function per role; those that search a side go through Reached, which takes the side's ids from
 * SideOf and has the base class turn them into characters. SideOf is the one place that says who
 * belongs to a side, so the duel filter swaps players for dolls by overriding it and the full
 * character list.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Finds the targets of arts among the players of a guild battle. Those of tactics come from the server.</summary>
public class TargetFilter_Gvg : TargetFilterBase
{
    public TargetFilter_Gvg()
    {
        SetRole(ETargetRoleType.Common_Self, (attacker, _, _, _) => [attacker]);
        SetRole(ETargetRoleType.Common_AllyOne, (attacker, _, id, _) => Picked(Reached(attacker.TeamId, id), id));
        SetRole(ETargetRoleType.Common_AllyTarget, (_, defender, _, _) => defender == null ? [] : [defender]);
        // The exclusive or binds tighter than the null check: with a defender his own team is
        // searched, without one the team opposite the attacker, 0 giving 1 and 1 giving 0.
        SetRole(
            ETargetRoleType.Common_OpponentOne,
            (attacker, defender, id, _) => Picked(Reached(defender?.TeamId ?? attacker.TeamId ^ 1, id), id)
        );
        SetRole(ETargetRoleType.Common_OpponentTarget, (_, defender, _, _) => defender == null ? [] : [defender]);
        SetRole(
            ETargetRoleType.Common_OpponentAll,
            (attacker, _, id, ignore) => Checked(Reached(attacker.TeamId ^ 1, id), id, ignore)
        );
    }

    public override List<BattleCharacter> GetCharacterList() => [.. BattleManager.Instance.CharacterList];

    public override List<BattleCharacter> GetAllyAllList(BattleCharacter attacker) => SideOf(attacker.TeamId);

    public override List<BattleCharacter> GetOpponentAllList(BattleCharacter attacker) => SideOf(attacker.TeamId ^ 1);

    protected override List<CharacterId> GetAllyAllCharacterIdList(CharacterId id) => IdsOf(id.TeamId);

    protected override List<BattleCharacter> FilterCharacterTypeAndForceType(
        List<BattleCharacter> list,
        TargetTypeId targetTypeId
    )
    {
        // Collects the unfit characters first, because the caller's list is then shortened in
        // place and the removed ones are the return value. Cores are taken out here whatever their
        // type.
        var removed = list.FindAll(character => IsNotTargetSomeTypes(character) || character._CharacterId.IsCore());
        list.RemoveAll(removed.Contains);
        return removed;
    }

    /// <summary>
    /// Builds a new list ordered by MainId, so callers may change it without touching the team.
    /// </summary>
    protected virtual List<BattleCharacter> SideOf(int teamId) =>
        [.. BattleManager.Instance.TeamList[teamId].CharacterList.OrderBy(player => player._CharacterId.MainId)];

    private List<CharacterId> IdsOf(int teamId) => SideOf(teamId).ConvertAll(character => character._CharacterId);

    private List<BattleCharacter> Reached(int teamId, TargetTypeId id) =>
        ConvertCharacterIdListToCharacterList(IdsOf(teamId), id);
}

/// <summary>In a duel each side is its dolls.</summary>
public class TargetFilter_GvgDuel(DuelBeginInfo info) : TargetFilter_Gvg
{
    public override List<BattleCharacter> GetCharacterList() => info.Everybody;

    protected override List<BattleCharacter> SideOf(int teamId) => [.. info.DollsOf(teamId)];
}
