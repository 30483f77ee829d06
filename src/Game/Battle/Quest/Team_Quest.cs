/*
 * Creates the characters of one side through BattleManager and seats each in the formation once it
 * is initialized. A character may be ready at once or only later, so the steps that need a ready
 * one go through WhenInitialized. On the player's side, InitlizePlayerTeam waits for the player
 * and then for each of its dolls, and ChangeDoll can swap one afterwards. For enemies,
 * InitializeEnemyTeamAsync clears the former wave, and OnEnemyReady counts the newcomers down
 * until the team is ready.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>One side of a quest battle, with its places in two rows of three.</summary>
public partial class Team_Quest : DuelTeam
{
    private const int RowLength = 3;
    private int mUninitializedCharacterNumber;

    public Action<Team_Quest>? OnInitializedCallback;

    /// <summary>
    /// TakePlace uses a character's ForwardOrBackward as index into this list, so the order of the
    /// two rows must match those values.
    /// </summary>
    public Team_Quest(int teamId)
        : base(teamId) => _FormationList = [NewRow(FormationId.Forward), NewRow(FormationId.Backward)];

    /// <summary>True when all enemies of the wave are there.</summary>
    public bool IsInitialized { get; private set; }

    public void InitlizePlayerTeam(StaticBattleCharacterData playerData)
    {
        var player = BattleManager.Instance.RequireNewCharacter<BattleCharacter_Player>(playerData, null);
        WhenInitialized(
            player,
            _ =>
            {
                foreach (var doll in player.SlaveList)
                {
                    WhenInitialized(doll, TakePlace);
                    // Joins without waiting, so CharacterList can hold dolls that are not yet
                    // initialized or seated.
                    CharacterList.Add(doll);
                }
            }
        );
    }

    /// <summary>Puts another doll, still hidden, in the place of one; she becomes the first of the player's.</summary>
    public void ChangeDoll(BattleCharacter old, StaticBattleCharacterData data, Action? onReady)
    {
        var battle = BattleManager.Instance;
        var player = battle.OwnPlayer;
        battle.DestroyBattleCharacter(old);
        CharacterList.Remove(old);
        player.SlaveList.Remove(old);
        var doll = battle.RequireNewCharacter<BattleCharacter_Doll>(data, player);
        // The new doll is among the player's at once, but joins CharacterList only when she is
        // initialized.
        player.SlaveList.Insert(0, doll);
        WhenInitialized(
            doll,
            _ =>
            {
                TakePlace(doll);
                CharacterList.Add(doll);
                doll.SetVisible(false);
                onReady?.Invoke();
            }
        );
    }

    public void InitializeEnemyTeamAsync(WaveData wave) => InitializeEnemyTeamAsync([.. wave._StaticEnemyDataList]);

    public void InitializeEnemyTeamAsync(IReadOnlyList<StaticBattleCharacter_EnemyData> enemies)
    {
        foreach (var enemy in CharacterList)
            BattleManager.Instance.DestroyBattleCharacter(enemy);
        CharacterList.Clear();
        ClearFormationList();
        // Set in full before the loop, because an enemy that is already initialized runs
        // OnEnemyReady inside it; a count raised one by one could reach zero after the first
        // enemy. An empty wave is ready at once, and OnInitializedCallback is not invoked for it.
        mUninitializedCharacterNumber = enemies.Count;
        IsInitialized = mUninitializedCharacterNumber == 0;
        foreach (var data in enemies)
        {
            var enemy = BattleManager.Instance.RequireNewCharacter<BattleCharacter_Enemy>(data, null);
            CharacterList.Add(enemy);
            WhenInitialized(enemy, OnEnemyReady);
        }
    }

    public void ClearFormationList()
    {
        foreach (var place in _FormationList.SelectMany(row => row))
            place.CurrentBattleCharacter = null;
    }

    private static Formation[] NewRow(int row) =>
        [.. Enumerable.Range(0, RowLength).Select(index => new Formation(new FormationId(row, index)))];

    private static void WhenInitialized(BattleCharacter character, Action<BattleCharacter> act)
    {
        if (character.IsInitialized)
            act(character);
        else
            character.OnInitializedCallback += Once;

        void Once(BattleCharacter ready)
        {
            // Unsubscribes before acting, so a later raise of the event does not run the action
            // again.
            character.OnInitializedCallback -= Once;
            act(ready);
        }
    }

    private void OnEnemyReady(BattleCharacter enemy)
    {
        enemy.MoveToSpawnPoint();
        TakePlace(enemy);
        mUninitializedCharacterNumber--;
        if (mUninitializedCharacterNumber != 0)
            return;
        // Set before the callback, so that listeners already find the team ready. With three
        // enemies the count goes 2, 1, 0, and only the last one gets here.
        IsInitialized = true;
        OnInitializedCallback?.Invoke(this);
    }

    private void TakePlace(BattleCharacter character)
    {
        var id = character.GetComponent<FormationComponent>()._FormationId;
        _FormationList[id.ForwardOrBackward][id.Index].CurrentBattleCharacter = character;
    }
}
