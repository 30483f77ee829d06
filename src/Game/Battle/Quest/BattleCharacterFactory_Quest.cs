/*
 * Looks up a constructor by the exact type asked for and casts the result to it. A type that is
 * not in the table, even one derived from a type that is, throws a KeyNotFoundException.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Makes the characters of a quest battle.</summary>
public class BattleCharacterFactory_Quest : BattleCharacterFactory
{
    /// <summary>
    /// Each entry expects the static data of its own kind, and only the camera does without. A
    /// doll's owner becomes null if the extra data is no player.
    /// </summary>
    private static readonly Dictionary<Type, Func<StaticBattleCharacterData?, object?, BattleCharacter>> mConstructorList = new()
    {
        [typeof(BattleCharacter_Doll)] = (data, owner) => new BattleCharacter_Doll_Quest(data!.As<StaticBattleCharacter_Doll_QuestData>(), owner as BattleCharacter_Player),
        [typeof(BattleCharacter_Player)] = (data, _) => new BattleCharacter_Player_Quest(data!.As<StaticBattleCharacter_PlayerData>()),
        [typeof(BattleCharacter_Enemy)] = (data, _) => new BattleCharacter_Enemy(data!.As<StaticBattleCharacter_EnemyData>()),
        [typeof(BattleCharacter_Camera)] = (_, _) => new BattleCharacter_Camera_Quest(),
    };

    public override T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, object? extraData) where T : class =>
        mConstructorList[typeof(T)](characterData, extraData) as T;

    /// <summary>Nobody has a ready model yet.</summary>
    public override T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, SceneObject model, object? extraData) where T : class => null;
}
