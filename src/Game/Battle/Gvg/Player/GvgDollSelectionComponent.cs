/*
 * Keeps a flag for each doll of the player and tells the listeners when one is marked or all are
 * reset. The flags are cleared when the player is initialized, when a duel is being prepared and
 * when the attacking target becomes null; a doll that dies loses only its own mark.
 */
namespace Vantrel.Battle.Gvg;

/// <summary>The dolls that the local player has picked for his next attack.</summary>
public class GvgDollSelectionComponent : BattleCharacterComponent
{
    /// <summary>
    /// Hands over the live dictionary, not a copy, so later marks show in it too.
    /// </summary>
    public Action<Dictionary<BattleCharacter, bool>>? OnSelectedInfoChangedCallback;

    public GvgDollSelectionComponent(BattleCharacter player)
        : base(player)
    {
        player.OnInitializedCallback += Initialize;
        BattleManager.Instance.OnStateTypeChangedCallback += type =>
        {
            if (type == BattleManager.EStateType.DuelPrepare)
                ResetSelectedInfo();
        };
        GetComponent<GvgLocalPlayerAttackingTargetComponent>().OnAttackingTargetChangedCallback += target =>
        {
            if (target == null)
                ResetSelectedInfo();
        };
    }

    public Dictionary<BattleCharacter, bool> SelectedInfomation { get; } = [];

    public void SelecteDoll(BattleCharacter doll) => Mark(doll, true);

    public void UnselecteDoll(BattleCharacter doll) => Mark(doll, false);

    public void ResetSelectedInfo()
    {
        // Dolls are set to false, not removed, because Mark accepts only dolls that have an entry.
        foreach (var doll in _BattleCharacter.SlaveList)
            SelectedInfomation[doll] = false;
        OnSelectedInfoChangedCallback?.Invoke(SelectedInfomation);
    }

    private void Initialize(BattleCharacter player)
    {
        foreach (var doll in player.SlaveList)
            doll.GetComponent<DamageableComponent>().OnCharacterDeadCallback += OnCharacterDead;
        ResetSelectedInfo();
    }

    private void OnCharacterDead(DamageableComponent damageable)
    {
        // The indexer throws for an unknown doll; this relies on ResetSelectedInfo having entered
        // them all.
        if (SelectedInfomation[damageable._BattleCharacter])
            UnselecteDoll(damageable._BattleCharacter);
    }

    private void Mark(BattleCharacter doll, bool isPicked)
    {
        if (!SelectedInfomation.ContainsKey(doll))
            return;
        SelectedInfomation[doll] = isPicked;
        OnSelectedInfoChangedCallback?.Invoke(SelectedInfomation);
    }
}
