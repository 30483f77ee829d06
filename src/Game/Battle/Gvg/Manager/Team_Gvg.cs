/*
 * Holds the live state of one side and tells listeners when it changes. The constructor creates
 * the core at once and starts a coroutine that creates the players in small batches; each player
 * joins CharacterList when initialized and from then on fills a place in the rows through its
 * formation events. Server figures arrive through UpdateDynamicData, where kill count and score
 * can be held back by locks while the combo goes straight through. The battle clock drives the
 * bonus time and the ageing of the active effects.
 */
using System.Collections;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>
/// One club of a guild battle: its core, its players in their two rows, and the figures that the server keeps for it.
/// </summary>
public class Team_Gvg : Team, ILockableDynamicData
{
    /// <summary>
    /// Spreads the creation of the models over frames: 20 players would make six batches of three
    /// and one of two.
    /// </summary>
    private const int PlayersPerFrame = 3;

    private readonly GvgBattleManager mBattle = GvgBattleManager.Instance;
    private readonly StaticTeamData mStaticTeamData;
    /// <summary>
    /// While a key is held, this keeps the newest figures, which are applied on unlocking.
    /// </summary>
    private readonly LockList<DynamicTeamData> mLocks = new();
    private readonly ActiveEffects mEffects = new();

    public Action<bool>? OnIsBonusTimeChangedCallback;
    public Action<Team_Gvg>? OnComboChangedCallback;
    public Action<Team_Gvg>? OnScoreChangedCallback;
    public Action<Team_Gvg>? OnKillCountChangedCallback;
    public Action<Team_Gvg>? OnActiveTacticsChangedCallback;

    public Team_Gvg(int teamId, StaticTeamData data)
        : base(teamId)
    {
        mStaticTeamData = data;
        var constants = mBattle.ConstantData;
        Core = mBattle.RequireNewCharacter<BattleCharacter_Core>(data._StaticCoreData, null);
        _FormationList =
        [
            Row(FormationId.Forward, constants.ForwardMemberMaxCount),
            Row(FormationId.Backward, constants.BackwardMemberMaxCount),
        ];
        BonusBeginTime = constants.GetBonusTimeBeginSeconds(teamId);
        BonusEndTime = BonusBeginTime + constants.BonusTimeSeconds;
        VantrelAsyncUtility.RunAsyncTask_Coroutine(CreatePlayers());
        mBattle.OnBattleTimeChangedCallback += OnBattleTimeChanged;
    }

    public int LogoId => mStaticTeamData.TeamLogoId;
    public string TeamName => mStaticTeamData.TeamName;
    public BattleCharacter_Core Core { get; }
    public float BonusBeginTime { get; set; }
    public float BonusEndTime { get; set; }
    public int ComboCount { get; set; }
    public int LatestComboDamage { get; set; }
    public BattleCharacter? LatestComboCharacter { get; set; }
    public List<EArtEffectDisplayId> ActiveArtEffectDisplayIdList => mEffects.DisplayIds;
    public List<GvgPlayerStatusComponent.ActiveTacticsInfo> ActiveTacticsInfoList => mEffects.Tactics;

    /// <summary>True once the core and all players have their models.</summary>
    public bool IsComplete => Core.IsInitialized && CharacterList.Count == mStaticTeamData._StaticPlayerDataListCount;

    /// <summary>Those who stand in front, by slot.</summary>
    public IEnumerable<(int Slot, BattleCharacter Player)> FrontRow =>
        from place in GetFormationList(FormationId.Forward)
        where place.CurrentBattleCharacter != null
        select (place._FormationId.Index, place.CurrentBattleCharacter);

    public bool IsBonusTime
    {
        get;
        set
        {
            // The callback is raised on a change only, although the battle clock assigns this at
            // each tick.
            if (value == field)
                return;
            field = value;
            OnIsBonusTimeChangedCallback?.Invoke(value);
        }
    }

    public int Score
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            OnScoreChangedCallback?.Invoke(this);
        }
    }

    public int KillCount
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            OnKillCountChangedCallback?.Invoke(this);
        }
    }

    /// <summary>
    /// Writes the three combo values before the callback, so a listener sees them together. Equal
    /// values are not filtered out, so a repeated count notifies again.
    /// </summary>
    public void SetCombo(int count, CharacterId maker, int damage)
    {
        ComboCount = count;
        LatestComboDamage = damage;
        LatestComboCharacter = mBattle.FindBattleCharacter(maker);
        OnComboChangedCallback?.Invoke(this);
    }

    public void UpdateDynamicData(DynamicTeamData data)
    {
        SetCombo(data.ComboCount, (CharacterId)data.LatestComboCharacterId, data.LatestComboDamage);
        // Assigning Newest replaces what was held before: if scores of 100 and then 150 arrive
        // under a lock, only the data with 150 is left to apply.
        if (mLocks.IsLocked)
            mLocks.Newest = data;
        else
            ApplyLockable(data);
    }

    public void Lock(object key) => mLocks.Lock(key);

    public void Unlock(object key)
    {
        // Figures are applied only when the lock list hands some back; a null result leaves the
        // team as it is.
        if (mLocks.Unlock(key) is { } held)
            ApplyLockable(held);
    }

    public void UpdateTacticsInformation(IEnumerable<ArtEffectData> artEffects, IEnumerable<ActiveTacticsData> activeTactics)
    {
        mEffects.Read(artEffects, activeTactics);
        OnActiveTacticsChangedCallback?.Invoke(this);
    }

    /// <summary>
    /// Returns a new list and leaves CharacterList in its order. Players with equal scores keep
    /// their relative order, as the sort is stable.
    /// </summary>
    public List<BattleCharacter> GetBattleCharacterListSortedByScore() =>
        [.. CharacterList.OrderByDescending(player => player.GetComponent<ScoreComponent>().Score)];

    /// <summary>The team's own list, which stays in that order.</summary>
    public List<BattleCharacter> GetCharacterListLocalPlayerIsTop()
    {
        // Remove returns false when the local player is not in this team, and the order then stays
        // as it was. Since the shared list itself is changed, do not call this while enumerating
        // CharacterList.
        if (mBattle.LocalPlayer is { } own && CharacterList.Remove(own))
            CharacterList.Insert(0, own);
        return CharacterList;
    }

    public override string ToString() =>
        $"Team: {TeamId}\n  Score: {Score}\n"
        + $"{string.Concat(_FormationList.SelectMany(row => row).Where(place => place.CurrentBattleCharacter != null))}\n";

    private static Formation[] Row(int row, int count) =>
        [.. Enumerable.Range(0, count).Select(slot => new Formation(new(row, slot)))];

    private void ApplyLockable(DynamicTeamData data)
    {
        // The kill count goes first, so its listeners still see the old score, while score
        // listeners see both new figures.
        KillCount = data.KillCount;
        Score = data.Score;
    }

    private IEnumerator CreatePlayers()
    {
        foreach (var records in mStaticTeamData._StaticPlayerDataList.Chunk(PlayersPerFrame))
        {
            // Waits before the first batch too, so no player is created while the constructor is
            // still running.
            yield return null;
            // Another battle may have become the current one during the wait; players must not be
            // created for the old one.
            if (mBattle != GvgBattleManager.Instance)
                yield break;
            foreach (var record in records)
                mBattle.RequireNewCharacter<BattleCharacter_Player>(record, null).OnInitializedCallback += OnCharacterInitialized;
        }
    }

    private void OnCharacterInitialized(BattleCharacter player)
    {
        player.OnInitializedCallback -= OnCharacterInitialized;
        player.GetComponent<FormationComponent>().OnFormationIdChangedCallback += OnFormationChanged;
        // Joining only now is what lets IsComplete compare the list's count with the expected
        // number of players.
        CharacterList.Add(player);
    }

    /// <summary>
    /// Moves a player between places, allowing for two players who swap. If A goes from slot 0 to 1
    /// before B goes from 1 to 0, slot 1 already holds A when B's event comes; the check on the
    /// occupant keeps B from clearing it, and B then fills slot 0.
    /// </summary>
    private void OnFormationChanged(FormationComponent formation, FormationId old)
    {
        if (PlaceOf(old) is { } left && left.CurrentBattleCharacter == formation._BattleCharacter)
            left.CurrentBattleCharacter = null;
        PlaceOf(formation._FormationId)?.CurrentBattleCharacter = formation._BattleCharacter;
    }

    /// <summary>
    /// Gives null for an index outside the row, which both uses above treat as no place, so such a
    /// move fills or clears nothing.
    /// </summary>
    private Formation? PlaceOf(FormationId id) => GetFormationList(id.ForwardOrBackward).ElementAtOrDefault(id.Index);

    private void OnBattleTimeChanged(float time)
    {
        // The begin counts and the end does not: a bonus from 300 to 360 seconds is on at 300 and
        // off at 360.
        IsBonusTime = BonusBeginTime <= time && time < BonusEndTime;
        if (mEffects.Age())
            OnActiveTacticsChangedCallback?.Invoke(this);
    }
}
