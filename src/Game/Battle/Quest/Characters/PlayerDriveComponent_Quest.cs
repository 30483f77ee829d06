/*
 * Runs the player's choice of attacks in a quest battle. At the start of each player phase
 * RollDrive offers drives and a lane and clears the picks. SelectCharacter and UnselectCharacter
 * then change the picks, and each change works out LogicDriveLane anew from the offered lane. When
 * all places are filled, TriggerAttack fixes one target and sends the chain as a command, which
 * TriggerNormalAttack carries out. Switching to auto play withdraws normal picks, so the choice
 * can start over.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Offers four drives and a lane in each player phase. The third pick starts the chain.</summary>
public partial class PlayerDriveComponent_Quest : PlayerDriveComponent
{
    private const int DriveCount = ConstBattleConfig.CardCount;
    private const int PickCount = ConstBattleConfig.MaxAttackCount;

    private static readonly DriveInformation sNoDrive = new(CharacterId.None, false);
    private static readonly SelectedItem sNoPick = new(UnSelectedIndex, null);

    private readonly BattleManager mManager = BattleManager.Instance;
    /// <summary>
    /// Empty until the first roll or forced lane, which OnLocalPlayerAutoEnableChanged uses as its
    /// sign that there is nothing to withdraw.
    /// </summary>
    private DriveLane[] mDriveLane = [];
    private bool mCanUseSmash;

    // Until the first roll no place is free.
    public PlayerDriveComponent_Quest(BattleCharacter player)
        : base(player)
    {
        _SelectedItem = new SelectedItem[PickCount];
        Array.Fill(ViewerDrives, sNoDrive);
        mManager.OnStateTypeChangedCallback += OnStateTypeChanged;
        mManager.OnLocalPlayerAutoEnableChanged += OnLocalPlayerAutoEnableChanged;
    }

    /// <summary>
    /// The first half holds the normal drives, the second the smashes: with four drives, 0 to 3 are
    /// normal and 4 to 7 are smashes.
    /// </summary>
    public override DriveInformation[] ViewerDrives { get; } = new DriveInformation[2 * DriveCount];
    public override DriveLane[] _DriveLane => mDriveLane;
    /// <summary>
    /// What the picks make of the offered lane, place by place; _DriveLane keeps the offer itself.
    /// </summary>
    public override DriveLane[] LogicDriveLane { get; } = new DriveLane[PickCount];

    /// <summary>A tribute leaves no room for smashes.</summary>
    public override bool CanUseSmash
    {
        get => mCanUseSmash;
        set
        {
            if (value == mCanUseSmash)
                return;
            mCanUseSmash = value;
            OnCanUseSmashChanged?.Invoke(value);
        }
    }

    private List<BattleCharacter> Dolls => _BattleCharacter.SlaveList;
    private BattleCharacter? Target => GetComponent<TargetComponent>().Target;

    public int[] GetSelectedDriveIndex() => Array.ConvertAll(_SelectedItem, pick => pick.Index);

    public override int GetSelectedItemCount() => _SelectedItem.Count(pick => pick.Index != UnSelectedIndex);

    public override void ForceRollDrive() => RollDrive();

    public override void ForceSetDrive(int[] dollIndices)
    {
        Offer([.. dollIndices.Select(index => Dolls[index])]);
        OnDriveLaneChanged?.Invoke(mDriveLane);
    }

    /// <summary>
    /// Keeps the caller's array, which must have an entry for each pick because FlushLane reads
    /// that many.
    /// </summary>
    public override void ForceSetLane(DriveLane[] lanes)
    {
        mDriveLane = lanes;
        OnDriveLaneChanged?.Invoke(mDriveLane);
    }

    public override void SelectCharacter(int driveIndex)
    {
        // Fills the first gap, not the end: if the second of three picks was withdrawn, the next
        // pick goes there.
        int place = Array.FindIndex(_SelectedItem, pick => pick.Index == UnSelectedIndex);
        if (place < 0 || ViewerDrives[driveIndex]._CharacterId == CharacterId.None)
            return;
        _SelectedItem[place] = new(driveIndex, Target);
        OnPicksChanged();
        OnCharacterSelectedCallback?.Invoke(place);
        // Counted after OnPicksChanged, which may have removed the new pick. In a tribute with
        // four drives, picks 0 and 1 followed by smash 5 still count as two, and no chain starts.
        if (GetSelectedItemCount() == PickCount)
            TriggerAttack();
        else if (place == 0 && !mManager.IsLocalPlayerAutoEnabled)
            PlayPrepareCommand(driveIndex);
    }

    /// <summary>The later picks keep their places.</summary>
    public override void UnselectCharacter(int driveIndex)
    {
        int place = Array.FindIndex(_SelectedItem, pick => pick.Index == driveIndex);
        if (place >= 0)
            _SelectedItem[place] = sNoPick;
        OnPicksChanged();
        // PickCount, one past the last place, tells listeners that the drive wasn't picked.
        OnCharacterUnselectedCallback?.Invoke(place >= 0 ? place : PickCount);
        if (place == 0)
            StopPrepareCommand();
    }

    public override void TriggerNormalAttack(NormalAttackData data)
    {
        // TriggerAttack gives the whole chain one target, so the first entry can speak for all.
        // The list must not be empty.
        var defender = mManager.RequireBattleCharacter(data.InformationList[0].DefenderCharacterId);
        ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(defender).BeingAttacked();
        GetComponent<NormalAttackTriggerComponent>().Trigger(new NormalAttackTriggerComponent_Player.Parameter(data));
    }

    protected override void OnDestroy()
    {
        mManager.OnStateTypeChangedCallback -= OnStateTypeChanged;
        mManager.OnLocalPlayerAutoEnableChanged -= OnLocalPlayerAutoEnableChanged;
    }

    private void OnStateTypeChanged(BattleManager.EStateType state)
    {
        if (state == BattleManager.EStateType.BattleLoop && PhaseProvider_Quest.Instance.IsPlayerPhase)
            RollDrive();
    }

    private void OnLocalPlayerAutoEnableChanged(bool isEnabled)
    {
        if (!isEnabled)
            return;
        StopPrepareCommand();
        // Without a lane, OnPicksChanged would fail on reading its first entry.
        if (mDriveLane.Length == 0)
            return;
        for (int drive = 0; drive < DriveCount; drive++)
            UnselectCharacter(drive);
    }

    private void RollDrive()
    {
        // The draws below share one generator, so adding or reordering them changes what later
        // draws give.
        var random = mManager.RulesRandom;
        List<BattleCharacter> candidates = [];
        // Inserting each doll at a random place shuffles them: the third one may land at 0, 1 or
        // 2.
        foreach (var doll in Dolls)
            if (BattleManager.State_PhaseLoopBase.CanAct(doll))
                candidates.Insert(random.Int(0, candidates.Count + 1), doll);
        int enemies = mManager.RequireTeam(_BattleCharacter.TeamId ^ 1).CharacterList.Count(QuestBattleManager.IsStanding);
        // Pattern indices without a doll are dropped: pattern 0, 1, 2, 0 with two candidates
        // offers three drives, and Offer leaves the fourth empty. A doll can be offered twice.
        List<BattleCharacter> offered =
        [
            .. DrivePattern
                .GetDollPattern(candidates.Count, enemies, random.Int(0, 100))
                .Where(index => index < candidates.Count)
                .Select(index => candidates[index]),
        ];
        Offer(offered);
        // Distinct gives a doll with two drives no greater chance of supplying the lane.
        mDriveLane = RollLane([.. offered.Distinct()], random);
        Array.Fill(_SelectedItem, sNoPick);
        // Tells the dolls that the picks are gone, so that they leave their ready stance.
        OnSelectedCharacterChanged?.Invoke(GetSelectedDriveIndex());
        // Copied, since later picks rewrite LogicDriveLane while the offer must stay as rolled.
        mDriveLane.CopyTo(LogicDriveLane, 0);
        CanUseSmash = true;
        OnDriveLaneChanged?.Invoke(mDriveLane);
    }

    private static DriveLane[] RollLane(List<BattleCharacter> dolls, Rng random)
    {
        var lanes = dolls.Count == 0 ? [] : random.OneOf(dolls).GetComponent<DriveComponent>().DriveLaneList;
        // A lane of the wrong length, or no lane at all, gives one of default entries, so the
        // result has PickCount places either way.
        return lanes.Count > 0 && random.OneOf(lanes) is { Length: PickCount } lane ? lane : new DriveLane[PickCount];
    }

    private void Offer(List<BattleCharacter> dolls)
    {
        for (int i = 0; i < DriveCount; i++)
        {
            ViewerDrives[i] = i < dolls.Count ? new(dolls[i]._CharacterId, false) : sNoDrive;
            // Reads the property Dolls, not the parameter: smashes list the whole team in order,
            // whoever can act.
            ViewerDrives[DriveCount + i] = i < Dolls.Count ? new(Dolls[i]._CharacterId, true) : sNoDrive;
        }
    }

    private void OnPicksChanged()
    {
        if (mDriveLane[0].DriveType == EDriveType.Tribute)
            FlushTributeLane();
        else
            FlushLane();
        OnSelectedCharacterChanged?.Invoke(GetSelectedDriveIndex());
    }

    private void FlushLane()
    {
        for (int place = 0; place < PickCount; place++)
        {
            var lane = mDriveLane[place];
            int pick = _SelectedItem[place].Index;
            // A free place keeps the lane's type as a preview. A pick of the wrong force turns its
            // place to Normal, unless it is a smash, which is tested first.
            bool fits = pick == UnSelectedIndex || lane.Force == EForceType.All || DollOf(pick).ForceType == lane.Force;
            SetLogicLane(
                place,
                IsSmash(pick) ? EDriveType.Smash
                    : fits ? lane.DriveType
                    : EDriveType.Normal
            );
        }
    }

    // A tribute is chosen by picking the first drive first; it then takes the whole chain.
    private void FlushTributeLane()
    {
        int first = _SelectedItem[0].Index;
        CanUseSmash = first != 0;
        for (int place = 0; place < PickCount; place++)
        {
            bool isSmash = IsSmash(_SelectedItem[place].Index);
            // If the first pick is drive 0, all places become Tribute; with no first pick only the
            // first place shows it; with drive 2 first, none does.
            bool isTribute = first == 0 || place == 0 && first == UnSelectedIndex;
            // Clears the pick but keeps the place, which can then be filled again.
            if (isTribute && isSmash)
                _SelectedItem[place] = _SelectedItem[place] with { Index = UnSelectedIndex };
            SetLogicLane(
                place,
                isTribute ? EDriveType.Tribute
                    : isSmash ? EDriveType.Smash
                    : EDriveType.Normal
            );
        }
    }

    /// <summary>
    /// Replaces the type alone, so the force from the roll stays.
    /// </summary>
    private void SetLogicLane(int place, EDriveType type) =>
        LogicDriveLane[place] = LogicDriveLane[place] with { DriveType = type };

    private bool IsSmash(int driveIndex) => driveIndex != UnSelectedIndex && ViewerDrives[driveIndex]._IsSmash;

    private BattleCharacter DollOf(int driveIndex) => mManager.RequireBattleCharacter(ViewerDrives[driveIndex]._CharacterId);

    // The whole chain goes for the target of its first pick, unless a skill has felled that meanwhile.
    private void TriggerAttack()
    {
        var target = _SelectedItem[0].Target is { } first && QuestBattleManager.IsStanding(first) ? first : Target;
        // Every pick gets the same target before the attack data is worked out from them.
        for (int place = 0; place < PickCount; place++)
            _SelectedItem[place] = _SelectedItem[place] with { Target = target };
        // Ends the waiting scene first, so the standing dolls are back at their spawn points
        // before the chain is ordered.
        StopPrepareCommand();
        var data = new NormalAttackData();
        CalculateAttackData(data, _SelectedItem);
        // Goes out through the battle's commands instead of calling this class's
        // TriggerNormalAttack directly.
        QuestBattleManager.Commands.TriggerNormalAttack(data);
    }
}
