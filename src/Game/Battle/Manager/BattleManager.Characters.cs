/*
 * Keeps the battle's teams and characters and finds them by id. Every way of creating a character
 * goes through Enter and CreateBattleCharacterInternal, which list it at once if it is initialized
 * and otherwise when its callback comes. A character can therefore exist before the lookups find
 * it. The Find and Get methods answer null for what is missing, while their Require counterparts
 * throw.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

public partial class BattleManager
{
    private readonly BattleCharacterFactory mBattleCharacterFactory;
    private readonly List<BattleCharacter> mBattleCharacterList = [];
    /// <summary>
    /// Holds the same characters as the list; both are changed together on entry and on
    /// destruction.
    /// </summary>
    private readonly Dictionary<CharacterId, BattleCharacter> mBattleCharacterDictionary = [];

    /// <summary>
    /// Comes when the character can already be found by its id, which may be long after the call
    /// that created it.
    /// </summary>
    public Action<BattleCharacter>? OnCharacterCreatedCallback;
    public Action<BattleCharacter>? OnCharacterDestroyedCallback;
    public Action<BattleCharacter_Player?>? OnLocalPlayerCreatedCallback;

    /// <summary>In the order in which their models arrived.</summary>
    public IReadOnlyList<BattleCharacter> CharacterList => mBattleCharacterList;
    /// <summary>
    /// Compared only when a character enters, so it has to be set before the player's model
    /// arrives.
    /// </summary>
    public CharacterId LocalPlayerId { get; set; }
    public BattleCharacter_Player? LocalPlayer { get; private set; }

    /// <summary>The same for a battle that has begun.</summary>
    public BattleCharacter_Player OwnPlayer =>
        LocalPlayer ?? throw new InvalidOperationException("The local player has not entered the battle.");

    public BattleCharacter_Camera? CameraCharacter { get; private set; }

    /// <summary>By team id.</summary>
    public List<Team> TeamList { get; set; } = [];
    public int TeamNumber => TeamList.Count;

    /// <summary>
    /// Ids count from 0 and must not be negative. With two teams, 0 and 1 give a team and 2 gives
    /// null.
    /// </summary>
    public Team? GetTeam(int teamId) => teamId < TeamList.Count ? TeamList[teamId] : null;

    /// <summary>
    /// Null may mean a missing team or one of another class.
    /// </summary>
    public T? GetTeam<T>(int teamId)
        where T : Team => GetTeam(teamId) as T;

    /// <summary>A team of a battle that has begun.</summary>
    public Team RequireTeam(int teamId) =>
        GetTeam(teamId) ?? throw new InvalidOperationException($"The battle has no team {teamId}.");

    /// <summary>
    /// A team of another class fails in the cast, with a different exception from that for a
    /// missing team.
    /// </summary>
    public T RequireTeam<T>(int teamId)
        where T : Team => (T)RequireTeam(teamId);

    /// <summary>
    /// Hands out the team's own list, not a copy, so it changes along with the team.
    /// </summary>
    public List<BattleCharacter>? GetBattleCharacterListOfTeam(int teamId) => GetTeam(teamId)?.CharacterList;

    /// <summary>A new character. The battle knows it by its id as soon as its model is there.</summary>
    public T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, object? extraData)
        where T : BattleCharacter => Enter(mBattleCharacterFactory.CreateBattleCharacter<T>(characterData, extraData));

    /// <summary>
    /// Uses the given model. Null means that the factory made nothing, and then nothing is entered.
    /// </summary>
    public T? CreateBattleCharacter<T>(StaticBattleCharacterData? characterData, SceneObject model, object? extraData)
        where T : BattleCharacter => Enter(mBattleCharacterFactory.CreateBattleCharacter<T>(characterData, model, extraData));

    /// <summary>The same for a class that the battle's factory makes.</summary>
    /// <param name="model">None for one of its own.</param>
    public T RequireNewCharacter<T>(StaticBattleCharacterData? characterData, object? extraData, SceneObject? model = null)
        where T : BattleCharacter
    {
        var character =
            model == null
                ? CreateBattleCharacter<T>(characterData, extraData)
                : CreateBattleCharacter<T>(characterData, model, extraData);
        // The character returned may still be waiting for its model, so a lookup by its id can
        // fail right after this.
        return character ?? throw new InvalidOperationException($"The battle makes no {typeof(T).Name}.");
    }

    public void DestroyBattleCharacter(BattleCharacter character)
    {
        // Listeners are told after the removal, so they no longer find the character by its id,
        // but before Dispose, so they can still read it. Its id must be the one it entered with,
        // or the dictionary keeps the entry.
        mBattleCharacterList.Remove(character);
        mBattleCharacterDictionary.Remove(character._CharacterId);
        OnCharacterDestroyedCallback?.Invoke(character);
        character.Dispose();
    }

    public BattleCharacter? FindBattleCharacter(CharacterId id) => mBattleCharacterDictionary.GetValueOrDefault(id);

    /// <summary>The same for one that the battle knows.</summary>
    public BattleCharacter RequireBattleCharacter(CharacterId id) =>
        FindBattleCharacter(id) ?? throw new InvalidOperationException($"The battle has no character {id}.");

    /// <summary>
    /// A character of another class gives null, just like an unknown id.
    /// </summary>
    public T? FindBattleCharacter<T>(CharacterId id)
        where T : BattleCharacter => FindBattleCharacter(id) as T;

    public void AddBattleCharacterToList(BattleCharacter character)
    {
        // Lets a character enter only once, should its callback come again. For one that was never
        // subscribed this does nothing.
        character.OnInitializedCallback -= AddBattleCharacterToList;
        mBattleCharacterList.Add(character);
        // Throws on an id that is already present, so a character must be destroyed before another
        // takes its id.
        mBattleCharacterDictionary.Add(character._CharacterId, character);
        if (character._CharacterId == LocalPlayerId)
        {
            // Null if the character with the player's id is of another class, and the listeners
            // then receive that null. They are called before those for characters in general,
            // which can thus rely on LocalPlayer.
            LocalPlayer = character as BattleCharacter_Player;
            OnLocalPlayerCreatedCallback?.Invoke(LocalPlayer);
        }
        OnCharacterCreatedCallback?.Invoke(character);
    }

    protected virtual void CreateBattleCharacterInternal(BattleCharacter character)
    {
        // An initialized character is entered directly, since waiting for its callback could leave
        // it out for good.
        if (character.IsInitialized)
            AddBattleCharacterToList(character);
        else
            character.OnInitializedCallback += AddBattleCharacterToList;
    }

    private T? Enter<T>(T? character)
        where T : BattleCharacter
    {
        if (character != null)
            CreateBattleCharacterInternal(character);
        // Returned whether or not it is listed yet.
        return character;
    }
}
