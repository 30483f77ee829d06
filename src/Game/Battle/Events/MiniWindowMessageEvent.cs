namespace Vantrel.Battle;

/// <summary>Short messages are to be shown over a character.</summary>
public class MiniWindowMessageEvent(BattleCharacter target, List<int> messageIdList) : EventBase
{
    public static readonly int TagConstant = HashCodeUtility.GetHashCode("MiniWindow");

    public override int Tag => TagConstant;
    public override ArgumentType Argument { get; } = new ArgumentType(target, messageIdList);

    /// <summary>The messages and whom they are about.</summary>
    public class ArgumentType(BattleCharacter target, List<int> messageIdList) : EventArgumentBase
    {
        public BattleCharacter Target => target;
        public List<int> MessageIdList => messageIdList;
    }
}
