namespace Vantrel.Battle;

/// <summary>Holds the animator of a character that others move as well.</summary>
public class AnimatorComponent(BattleCharacter character) : BattleCharacterComponent(character)
{
    public Animator? _Animator { get; set; } = character._Animator;
}
