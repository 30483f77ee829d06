/*
 * Picks a constructor by the exact type asked for. Dolls and the player are made over models
 * borrowed from the battle manager, which must therefore exist by then. The overload with a model
 * goes past the table and serves enemies alone.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Makes the characters of a quest battle, over the models that the menus have left where there are any.</summary>
public class BattleCharacterFactory_Quest : BattleCharacterFactory
{
    private static readonly Dictionary<Type, Func<StaticBattleCharacterData, object?, BattleCharacter>> sConstructorList = new()
    {
        [typeof(BattleCharacter_Doll)] = (data, owner) => CreateDoll(data.As<StaticBattleCharacter_Doll_QuestData>(), owner),
        [typeof(BattleCharacter_Player)] = (data, _) => CreatePlayer(data.As<StaticBattleCharacter_PlayerData>()),
        [typeof(BattleCharacter_Enemy)] = (data, _) => new BattleCharacter_Enemy(data.As<StaticBattleCharacter_EnemyData>()),
    };

    public override T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, object? extraData)
        where T : class
    {
        // The camera needs no data, so it has to be made before the null check, which would throw
        // for it.
        if (typeof(T) == typeof(BattleCharacter_Camera))
            return new BattleCharacter_Camera_Quest() as T;
        ArgumentNullException.ThrowIfNull(characterData);
        // A type without an entry throws a KeyNotFoundException here.
        return sConstructorList[typeof(T)](characterData, extraData) as T;
    }

    /// <summary>Only an enemy can be made over a given model.</summary>
    public override T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, SceneObject model, object? extraData)
        where T : class
    {
        // Missing data throws for every type, even for those that would only get null below.
        ArgumentNullException.ThrowIfNull(characterData);
        return typeof(T) == typeof(BattleCharacter_Enemy)
            ? new BattleCharacter_Enemy(characterData.As<StaticBattleCharacter_EnemyData>(), model) as T
            : null;
    }

    /// <summary>
    /// The owner becomes null, without an error, if the extra data is not a player.
    /// </summary>
    private static BattleCharacter_Doll_Quest CreateDoll(StaticBattleCharacter_Doll_QuestData data, object? owner) =>
        new(data, owner as BattleCharacter_Player, BattleManager.Instance.Models.BorrowDoll(data.DollId));

    private static BattleCharacter_Player_Quest CreatePlayer(StaticBattleCharacter_PlayerData data) =>
        new(data, BattleManager.Instance.Models.BorrowAvatar(data));
}
