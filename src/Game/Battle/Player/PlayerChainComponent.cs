/*
 * Holds the chain count between 0 and MaxChainCount and reports real changes; adding, using and
 * resetting go through the one setter.
 */
namespace Vantrel.Battle;

/// <summary>The chain that a player has built up.</summary>
public class PlayerChainComponent(BattleCharacter character) : ChainComponent(character)
{
    private int mChain;

    public override int ChainCount
    {
        get => mChain;
        set
        {
            int chain = Math.Clamp(value, 0, ConstBattleConfig.MaxChainCount);
            // Adding at the maximum or resetting at 0 ends here, without a callback.
            if (chain == mChain)
                return;
            mChain = chain;
            OnChainChangedCallback?.Invoke(chain);
        }
    }

    public override void AddChain(int value) => ChainCount += value;

    public override void UseChain() => ChainCount = 0;

    public override void ResetChain() => ChainCount = 0;
}
