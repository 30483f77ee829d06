/*
 * Keeps the visibility flag of a character's info display and reports changes to it. Each request
 * to show passes through FlushVisibleFlag, which turns it down for dead or escaped characters.
 */
namespace Vantrel.Battle;

/// <summary>Whether the name and HP over a character's head are to be seen.</summary>
public class CharacterInfoComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private bool mIsVisible;

    public Action<bool>? OnVisibleChangedCallback;

    public RecordableObject<bool> IsWidgetEnable { get; } = new(true);

    public bool IsVisible
    {
        get => mIsVisible;
        set
        {
            // Filtered before the comparison, so a refused request on a hidden display raises
            // nothing. Death or escape does not change the flag by itself; it is judged again at
            // the next set.
            value = FlushVisibleFlag(value);
            if (value == mIsVisible)
                return;
            mIsVisible = value;
            OnVisibleChangedCallback?.Invoke(value);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new CharacterInfoComponent_Null(character);

    /// <summary>Nothing is shown over the dead and the escaped.</summary>
    public bool FlushVisibleFlag(bool value) =>
        value
        && !GetComponent<DamageableComponent>().IsDead
        && _BattleCharacter.FindComponent<EscapeableComponent>() is not { IsEscaped: true };

    private sealed class CharacterInfoComponent_Null(BattleCharacter character) : CharacterInfoComponent(character)
    {
        public override bool IsNull => true;
    }
}
