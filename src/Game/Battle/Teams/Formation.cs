/*
 * Tracks who stands at one formation place and tells listeners when that changes; setting the same
 * character again does nothing.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>One place of a team's formation and who stands there.</summary>
public class Formation(FormationId formationId)
{
    private BattleCharacter? mCurrentBattleCharacter;

    public Action<Formation>? OnBattleCharacterChangedCallback;

    public FormationId _FormationId { get; set; } = formationId;
    public BattleCharacter? LastBattleCharacter { get; private set; }

    public BattleCharacter? CurrentBattleCharacter
    {
        get => mCurrentBattleCharacter;
        set
        {
            if (value == mCurrentBattleCharacter)
                return;
            // Both properties are up to date before the callback, so a listener can compare who
            // left with who came. Either may be null.
            LastBattleCharacter = mCurrentBattleCharacter;
            mCurrentBattleCharacter = value;
            OnBattleCharacterChangedCallback?.Invoke(this);
        }
    }

    public override string ToString() => $"{_FormationId}-{mCurrentBattleCharacter}\n";
}
