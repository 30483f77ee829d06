namespace Vantrel.Battle;

/// <summary>The chain that a player has built up. Only players have one.</summary>
public abstract class ChainComponent(BattleCharacter character) : BattleCharacterComponent(character)
{
    public Action<int>? OnChainChangedCallback;

    public abstract int ChainCount { get; set; }

    public abstract void AddChain(int value);
    public abstract void UseChain();
    public abstract void ResetChain();
}
