using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Decides which class of character a kind of battle uses.</summary>
public abstract class BattleCharacterFactory
{
    /// <param name="extraData">For a doll, the player that owns it.</param>
    public abstract T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, object? extraData)
        where T : BattleCharacter;

    /// <summary>The same over a model that exists already.</summary>
    public abstract T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, SceneObject model, object? extraData)
        where T : BattleCharacter;
}
