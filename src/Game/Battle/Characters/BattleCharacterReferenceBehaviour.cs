namespace Vantrel.Battle;

/// <summary>Leads from a model in the scene to its battle character.</summary>
public sealed class BattleCharacterReferenceBehaviour : Component
{
    public BattleCharacter? _BattleCharacter;
    public Action<BattleCharacter>? OnActiveChangedCallback;

    /// <summary>Whose model a part belongs to.</summary>
    public static BattleCharacter? FindBearer(Transform? part)
    {
        while (part != null && part.Get<BattleCharacterReferenceBehaviour>() == null)
            part = part.Parent;
        return part?.Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter;
    }

    protected override void OnEnable() => Tell();

    protected override void OnDisable() => Tell();

    private void Tell()
    {
        if (_BattleCharacter != null)
            OnActiveChangedCallback?.Invoke(_BattleCharacter);
    }
}
