/*
 * Turns a request for a general character type into the guild battle's own class for it. Dolls,
 * players and cores are looked up in a table and need data; the camera is made without any.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Makes the characters of a guild battle. The local player gets the avatar that the menus have built.</summary>
public class BattleCharacterFactory_Gvg : BattleCharacterFactory
{
    public const string DollTag = "GvgDoll";
    public const string PlayerTag = "GvgPlayer";

    /// <summary>
    /// The keys are the types that callers ask for, not the classes that are made. For a doll the
    /// extra data is her owner, and anything that is not a player counts as no owner.
    /// </summary>
    private static readonly Dictionary<Type, Func<StaticBattleCharacterData, object?, BattleCharacter>> sConstructorList = new()
    {
        [typeof(BattleCharacter_Doll)] = (data, owner) =>
            new BattleCharacter_Doll_Gvg(data.As<StaticBattleCharacter_Doll_GvgData>(), owner as BattleCharacter_Player),
        [typeof(BattleCharacter_Player)] = (data, _) => CreatePlayer(data.As<StaticBattleCharacter_Player_GvgData>()),
        [typeof(BattleCharacter_Core)] = (data, _) => new BattleCharacter_Core(data.As<StaticBattleCharacter_CoreData>()),
    };

    public override T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, object? extraData)
        where T : class
    {
        // Comes before the null check because the camera has no data.
        if (typeof(T) == typeof(BattleCharacter_Camera))
            return new BattleCharacter_Camera_Gvg() as T;
        ArgumentNullException.ThrowIfNull(characterData);
        // Matches T exactly: a type that is not in the table, even a derived one, throws
        // KeyNotFoundException.
        return sConstructorList[typeof(T)](characterData, extraData) as T;
    }

    /// <summary>
    /// Characters are not built around a ready model here, so callers get null.
    /// </summary>
    public override T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, SceneObject model, object? extraData)
        where T : class => null;

    private static BattleCharacter_Player_Gvg CreatePlayer(StaticBattleCharacter_Player_GvgData data)
    {
        var battle = BattleManager.Instance;
        // Stays in force until the new player has been constructed, and so covers what his
        // constructor asks for.
        using var _ = ResourceManager.Instance.For(PlayerTag);
        return new(data, data._CharacterId == battle.LocalPlayerId.Id ? battle.Models.BorrowAvatar(data) : null);
    }
}
