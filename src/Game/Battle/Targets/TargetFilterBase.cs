/*
 * Turns an art's packed choice of targets into a list of characters. The role selects a function
 * from a table, which the constructor fills for the common roles and subclasses extend through
 * SetRole. That function gathers candidates and applies the priority. GetTargetList then takes out
 * whom the formation, force or gender excludes and reports them as missed. The latest choice is
 * kept in _TargetTypeId, which the force and gender test reads.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Finds the characters that an art reaches. Each kind of battle adds the roles that depend on it.</summary>
public abstract class TargetFilterBase : IService
{
    protected delegate List<BattleCharacter> RoleFunction(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId targetTypeId,
        bool ignorePriorityCheck
    );

    /// <summary>
    /// Indexed by the number of the role. A role without a function stays null and finds nobody.
    /// </summary>
    private readonly RoleFunction?[] mGetTargetCharacterListFunctionList = new RoleFunction?[(int)ETargetRoleType.Number];

    /// <summary>
    /// Runs before the constructors of subclasses, so a later SetRole for the same role replaces
    /// the function set here.
    /// </summary>
    protected TargetFilterBase()
    {
        SetRole(ETargetRoleType.Common_Self, GetTargetCharacterList_Self);
        SetRole(ETargetRoleType.Common_AllyAll, GetTargetCharacterList_AllyAll);
        SetRole(ETargetRoleType.Common_AllyDeadOne, GetTargetCharacterList_AllyDeadOne);
    }

    /// <summary>The choice of the latest search.</summary>
    public TargetTypeId _TargetTypeId { get; private set; }

    /// <summary>Orders characters by their ids.</summary>
    public static int Comparision_CharacterId(CharacterId id1, CharacterId id2) => id1.Id - id2.Id;

    public List<BattleCharacter> GetTargetList(BattleCharacter attacker, ETargetSide side) =>
        side == ETargetSide.Ally ? GetAllyAllList(attacker) : GetOpponentAllList(attacker);

    /// <summary>Whom the art reaches. The missed are those that its limits on force and gender shut out.</summary>
    public List<BattleCharacter> GetTargetList(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId targetTypeId,
        out List<BattleCharacter> missedList,
        bool ignorePriorityCheck
    )
    {
        // Must be set before the filters run, because IsNotTargetSomeTypes reads the property and
        // not the parameter. Calling GetTargetCharacterList alone leaves it unchanged.
        _TargetTypeId = targetTypeId;
        var list = GetTargetCharacterList(attacker, defender, targetTypeId, ignorePriorityCheck);
        // Both filters shrink the same list in turn, so a character that the formation removes is
        // not seen by the second filter and is not reported twice.
        missedList = FilterRoleTypeFormation(list, targetTypeId);
        missedList.AddRange(FilterCharacterTypeAndForceType(list, targetTypeId));
        return list;
    }

    public virtual List<BattleCharacter> GetTargetCharacterList(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId targetTypeId,
        bool ignorePriorityCheck
    )
    {
        // The range check comes before the lookup, so a role outside the table gives an empty list
        // instead of an index error.
        var role = targetTypeId.TargetRoleType;
        var find = RoleTypeUtility.IsKnown(role) ? mGetTargetCharacterListFunctionList[(int)role] : null;
        return find?.Invoke(attacker, defender, targetTypeId, ignorePriorityCheck) ?? [];
    }

    public abstract List<BattleCharacter> GetCharacterList();
    public abstract List<BattleCharacter> GetAllyAllList(BattleCharacter attacker);
    public abstract List<BattleCharacter> GetOpponentAllList(BattleCharacter attacker);

    protected abstract List<CharacterId> GetAllyAllCharacterIdList(CharacterId id);

    protected void SetRole(ETargetRoleType role, RoleFunction find) => mGetTargetCharacterListFunctionList[(int)role] = find;

    /// <summary>Removes from the list whom the formation keeps out of reach, and returns them.</summary>
    protected virtual List<BattleCharacter> FilterRoleTypeFormation(List<BattleCharacter> list, TargetTypeId targetTypeId) => [];

    /// <summary>Removes from the list whom the limits on force and gender shut out, and returns them.</summary>
    protected virtual List<BattleCharacter> FilterCharacterTypeAndForceType(List<BattleCharacter> list, TargetTypeId targetTypeId)
    {
        // The removed must be collected first; after RemoveAll they could no longer be found in
        // the list.
        var removed = list.FindAll(IsNotTargetSomeTypes);
        list.RemoveAll(IsNotTargetSomeTypes);
        return removed;
    }

    // Characters that are neither male nor female pass every limit on gender.
    protected bool IsNotTargetSomeTypes(BattleCharacter character)
    {
        // Force is tested for everyone, and failing it is enough to be shut out, whatever the
        // gender.
        if (!_TargetTypeId.IsExistForceType(character.ForceType))
            return true;
        return character.GenderType is EGenderType.Male or EGenderType.Female
            && !_TargetTypeId.IsExistGenderType(character.GenderType);
    }

    /// <summary>The characters of the ids that are as dead or alive as the role asks for.</summary>
    protected static List<BattleCharacter> ConvertCharacterIdListToCharacterList(List<CharacterId> ids, TargetTypeId targetTypeId)
    {
        // The role alone decides this: a role for the dead keeps only the dead, and others keep
        // only the living.
        bool dead = RoleTypeUtility.IsTargetDead(targetTypeId.TargetRoleType);
        var found = new List<BattleCharacter>();
        // Ids without a character in the battle are skipped. The order of the ids is kept, which
        // matters later because ties go to the earlier candidate.
        foreach (var id in ids)
            if (
                BattleManager.Instance.FindBattleCharacter(id) is { } character
                && character.GetComponent<DamageableComponent>().IsDead == dead
            )
                found.Add(character);
        return found;
    }

    /// <summary>
    /// Drops candidates that the priority does not admit, such as undamaged characters for a
    /// healing priority. When the check is ignored, the very same list comes back.
    /// </summary>
    protected static List<BattleCharacter> Checked(
        List<BattleCharacter> list,
        TargetTypeId targetTypeId,
        bool ignorePriorityCheck
    ) => ignorePriorityCheck ? list : TargetPriorityFilter.CheckTarget(targetTypeId.TargetPriorityType, list);

    /// <summary>
    /// Narrows the candidates to one, as a list of one or an empty list when the priority picks
    /// nobody.
    /// </summary>
    protected static List<BattleCharacter> Picked(List<BattleCharacter> list, TargetTypeId targetTypeId) =>
        TargetPriorityFilter.GetCharacter(targetTypeId.TargetPriorityType, list) is { } one ? [one] : [];

    /// <summary>
    /// The attacker is taken dead or alive, since no role test is made here; only the priority can
    /// still turn it down.
    /// </summary>
    private List<BattleCharacter> GetTargetCharacterList_Self(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId id,
        bool ignorePriorityCheck
    ) => Checked([attacker], id, ignorePriorityCheck);

    private List<BattleCharacter> GetTargetCharacterList_AllyAll(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId id,
        bool ignorePriorityCheck
    ) =>
        Checked(
            ConvertCharacterIdListToCharacterList(GetAllyAllCharacterIdList(attacker._CharacterId), id),
            id,
            ignorePriorityCheck
        );

    /// <summary>
    /// Passing on the same id makes the search for all allies return the dead ones, because its
    /// role asks for them. One of these is then picked.
    /// </summary>
    private List<BattleCharacter> GetTargetCharacterList_AllyDeadOne(
        BattleCharacter attacker,
        BattleCharacter? defender,
        TargetTypeId id,
        bool ignorePriorityCheck
    ) => Picked(GetTargetCharacterList_AllyAll(attacker, defender, id, ignorePriorityCheck), id);
}
