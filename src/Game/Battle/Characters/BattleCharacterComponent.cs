namespace Vantrel.Battle;

/// <summary>Makes the stand-in for a component that a character lacks; it answers neutral values and does nothing.</summary>
public interface INullComponent
{
    static abstract BattleCharacterComponent? Null(BattleCharacter character);
}

/// <summary>One side of what a battle character is or can do.</summary>
public abstract class BattleCharacterComponent(BattleCharacter character) : INullComponent
{
    private bool mIsDestroyed;

    public BattleCharacter _BattleCharacter { get; } = character;
    public virtual bool IsNull => false;

    public T GetComponent<T>()
        where T : BattleCharacterComponent => _BattleCharacter.GetComponent<T>();

    public void AddOrReplaceComponent<T>(T component)
        where T : BattleCharacterComponent => _BattleCharacter.AddOrReplaceComponent(component);

    /// <summary>Only the first call does anything.</summary>
    public void Destroy()
    {
        if (mIsDestroyed)
            return;
        OnDestroy();
        mIsDestroyed = true;
    }

    protected virtual void OnDestroy() { }

    static BattleCharacterComponent? INullComponent.Null(BattleCharacter character) => null;
}
