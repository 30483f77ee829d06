/*
 * Registers, for each target role, how the list of targets is found, and supplies the team lists
 * behind it. Roles for one or all start from a whole team, while roles with a given target look at
 * that character alone. Teams are found by id, and the other side is the id with its lowest bit
 * flipped. Players are not in the lists because these come from the characters of the teams.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Finds the targets of arts in a quest battle, where players themselves are never hit.</summary>
public class TargetFilter_Quest : TargetFilterBase
{
    public TargetFilter_Quest()
    {
        // Picks from the attacker's own side; the given defender and the priority flag are not
        // used for this role.
        SetRole(ETargetRoleType.Common_AllyOne, (attacker, _, id, _) => Picked(Allies(attacker, id), id));
        // The ally and the opponent role can share one method, since it looks only at the defender
        // it is given.
        SetRole(ETargetRoleType.Common_AllyTarget, GetTargetCharacterList_Target);
        SetRole(ETargetRoleType.Common_OpponentOne, (attacker, _, id, _) => Picked(Opponents(attacker, id), id));
        SetRole(ETargetRoleType.Common_OpponentTarget, GetTargetCharacterList_Target);
        // Takes the whole other side, so the flag for skipping the priority check is passed on.
        SetRole(ETargetRoleType.Common_OpponentAll, (attacker, _, id, ignore) => Checked(Opponents(attacker, id), id, ignore));
    }

    /// <summary>
    /// A new list, so a caller may change it without touching the manager's.
    /// </summary>
    public override List<BattleCharacter> GetCharacterList() => [.. BattleManager.Instance.CharacterList];

    public override List<BattleCharacter> GetAllyAllList(BattleCharacter attacker) => ReadyOf(attacker.TeamId);

    /// <summary>
    /// Flipping the lowest bit turns team 0 into 1 and 1 into 0, so the two sides must have such a
    /// pair of ids.
    /// </summary>
    public override List<BattleCharacter> GetOpponentAllList(BattleCharacter attacker) => ReadyOf(attacker.TeamId ^ 1);

    protected override List<CharacterId> GetAllyAllCharacterIdList(CharacterId id) => IdsOf(id.TeamId);

    protected List<CharacterId> GetOpponentAllCharacterIdList(CharacterId id) => IdsOf(id.TeamId ^ 1);

    private static List<CharacterId> IdsOf(int teamId) =>
        BattleManager.Instance.RequireTeam(teamId).CharacterList.ConvertAll(character => character._CharacterId);

    /// <summary>
    /// A character counts as ready only if the manager finds this very object under its id. One
    /// that is not registered, or whose id now belongs to another object, is left out.
    /// </summary>
    private static List<BattleCharacter> ReadyOf(int teamId) =>
        BattleManager
            .Instance.RequireTeam(teamId)
            .CharacterList.FindAll(character => BattleManager.Instance.FindBattleCharacter(character._CharacterId) == character);

    /// <summary>
    /// Without a defender the list is empty, so the art hits nobody and does not choose a target of
    /// its own.
    /// </summary>
    private static List<BattleCharacter> GetTargetCharacterList_Target(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId id,
        bool ignorePriorityCheck
    ) => defender == null ? [] : Checked([defender], id, ignorePriorityCheck);

    private List<BattleCharacter> Allies(BattleCharacter attacker, TargetTypeId id) =>
        ConvertCharacterIdListToCharacterList(GetAllyAllCharacterIdList(attacker._CharacterId), id);

    private List<BattleCharacter> Opponents(BattleCharacter attacker, TargetTypeId id)
    {
        var list = ConvertCharacterIdListToCharacterList(GetOpponentAllCharacterIdList(attacker._CharacterId), id);
        // Escaped enemies may still be in the team but cannot be hit. A character without the
        // component does not match the pattern and stays in the list.
        list.RemoveAll(character => character.FindComponent<EscapeableComponent>() is { IsEscaped: true });
        return list;
    }
}
