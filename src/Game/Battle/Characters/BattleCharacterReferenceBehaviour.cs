namespace Vantrel.Battle;

/// <summary>Leads from a model in the scene to its battle character.</summary>
public sealed class BattleCharacterReferenceBehaviour : Component
{
    public BattleCharacter? _BattleCharacter;
    public Action<BattleCharacter>? OnActiveChangedCallback;

    protected override void OnEnable() => Tell();

    protected override void OnDisable() => Tell();

    private void Tell()
    {
        if (_BattleCharacter != null)
            OnActiveChangedCallback?.Invoke(_BattleCharacter);
    }
}
