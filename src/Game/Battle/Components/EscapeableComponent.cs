namespace Vantrel.Battle;

/// <summary>Whether an enemy has run away.</summary>
public class EscapeableComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private bool mIsEscaped;

    public Action<bool>? OnEscapeStateChangedCallback;

    /// <summary>Who has escaped does not come back.</summary>
    public bool IsEscaped
    {
        get => mIsEscaped;
        set
        {
            if (mIsEscaped || !value)
                return;
            mIsEscaped = true;
            OnEscapeStateChangedCallback?.Invoke(true);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new EscapeableComponent_Null(character);

    /// <summary>Lets the character run away, if it is one that can.</summary>
    public virtual void Trigger() { }

    private sealed class EscapeableComponent_Null(BattleCharacter character) : EscapeableComponent(character)
    {
        public override bool IsNull => true;
    }
}
