/*
 * Leads the local player's card choice from the dealt lanes and cards to an attack.
 * SelectCharacter fills _SelectedItem place by place, and each change of picks works out
 * LogicDriveLane anew and tells the listeners. The last pick makes TriggerAttack give the whole
 * chain one target and hand its data to the ActionTrigger. TriggerNormalAttack is the gate before
 * the server: it checks that an attack is allowed, chooses the target and lets Attack send the
 * request.
 */
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The lanes and cards that the server has dealt the local player, and the three that he picks for a chain.</summary>
public class GvgPlayerDriveComponent : PlayerDriveComponent, INullComponent
{
    private const int PickCount = ConstBattleConfig.CardGroupCount;
    private const int CardCount = ConstBattleConfig.CardCount;

    private readonly GvgBattleManager mBattle = GvgBattleManager.Instance;

    public GvgPlayerDriveComponent(BattleCharacter player)
        : base(player)
    {
        _SelectedItem = new SelectedItem[PickCount];
        // SelectCharacter finds a free place by looking for UnSelectedIndex, so the new array is
        // filled with it before any pick can come.
        ResetSelectedDriveIndex();
        player.OnInitializedCallback += OfferSmashes;
        mBattle.OnLocalPlayerAutoEnableChanged += OnLocalPlayerAutoEnableChanged;
    }

    /// <summary>The chain stands before its tenth link, so the next attack is a shot.</summary>
    public bool IsPressAttack { get; set; }

    /// <summary>
    /// Two halves of CardCount each: the dealt cards first, then the smash entries that
    /// OfferSmashes adds.
    /// </summary>
    public override DriveInformation[] ViewerDrives { get; } = new DriveInformation[2 * CardCount];
    public override DriveLane[] _DriveLane { get; } = new DriveLane[PickCount];
    public override DriveLane[] LogicDriveLane { get; } = new DriveLane[PickCount];

    /// <summary>Guild battles have no smashes.</summary>
    public override bool CanUseSmash
    {
        get => false;
        set { }
    }

    private GvgLocalPlayerTargetComponent Aim => GetComponent<GvgLocalPlayerTargetComponent>();

    public static BattleCharacterComponent Null(BattleCharacter character) => new GvgLocalPlayerDriveNull(character);

    public void SetLanes(GvgDriveLane lanes)
    {
        // Lanes beyond PickCount are ignored; if fewer come, the remaining places keep their old
        // lanes.
        foreach (var (i, lane) in lanes._DriveLaneList.Take(PickCount).Index())
            _DriveLane[i] = new((EDriveType)lane.DriveType, (EForceType)lane.ForceType);
        IsPressAttack = lanes.IsPressAttack == 1;
        OnDriveLaneChanged?.Invoke(_DriveLane);
        // Comes after the new lanes are in, because it works out LogicDriveLane from them.
        // Listeners of OnDriveLaneChanged are called before that and still find the old
        // LogicDriveLane.
        ResetSelectedDriveIndex();
    }

    public void SetDrives(GvgDriveData drives)
    {
        // Only the id is replaced, so an entry keeps its smash flag.
        foreach (var (i, id) in drives.DollIdsList.Take(ViewerDrives.Length).Index())
            ViewerDrives[i] = ViewerDrives[i] with { _CharacterId = (CharacterId)id };
    }

    public int[] GetSelectedDriveIndex() => Array.ConvertAll(_SelectedItem, item => item.Index);

    public void ResetSelectedDriveIndex()
    {
        for (int place = 0; place < PickCount; place++)
            _SelectedItem[place] = _SelectedItem[place] with { Index = UnSelectedIndex };
        OnPicksChanged();
    }

    /// <summary>Fills the first free place. The last place starts the chain.</summary>
    public override void SelectCharacter(int driveIndex)
    {
        // The first free place may lie between others: with the middle one of three given up, the
        // next card goes there. The last place can be the first free one only when those before it
        // are taken, so filling it means that the chain is complete.
        int place = Array.IndexOf(GetSelectedDriveIndex(), UnSelectedIndex);
        if (place < 0)
            return;
        // Stores the target aimed at now, since the aim may change before the chain is complete.
        _SelectedItem[place] = new(driveIndex, Aim.Target);
        OnPicksChanged();
        OnCharacterSelectedCallback?.Invoke(place);
        if (place == PickCount - 1)
            TriggerAttack();
        else if (place == 0 && !mBattle.IsLocalPlayerAutoEnabled)
            PlayPrepareCommand(driveIndex);
    }

    /// <summary>The other picks keep their places.</summary>
    public override void UnselectCharacter(int driveIndex)
    {
        // A card that was not picked gives -1: no place changes, but the listeners are still told.
        // Giving up the first pick also stops the scene that it started.
        int place = Array.IndexOf(GetSelectedDriveIndex(), driveIndex);
        if (place >= 0)
            _SelectedItem[place] = new(UnSelectedIndex, null);
        OnPicksChanged();
        if (place == 0)
            StopPrepareCommand();
    }

    /// <summary>Asks the server for an attack on the field: on the core where that is due, else on a player.</summary>
    public override void TriggerNormalAttack(NormalAttackData data)
    {
        // ChooseTarget stands last because it may draw a new target and so move the aim. If an
        // earlier test fails, the aim stays as it was.
        if (
            !mBattle.CanAcceptInput
            || !_BattleCharacter.IsForward()
            || data.InformationList.Count == 0
            || ChooseTarget() is not { } target
        )
            return;
        ResetSelectedDriveIndex();
        Attack(data.InformationList.ConvertAll(attack => attack.AttackerCharacterId), target, data);
    }

    internal void Attack(List<CharacterId> dolls, BattleCharacter target, NormalAttackData? data)
    {
        // Filled in before the request goes out, so it is ready when the answer starts the duel.
        // The attack data may be null.
        DuelData.DuelPrepareInfo = new(data, target);
        // Depends on the battle's state, not on the target: a press attack on the core during
        // BattleLoop still sends 0.
        int state = mBattle.CurrentStateType == BattleManager.EStateType.CoreAttack ? 1 : 0;
        GvgBattleManager.Server?.Uplink_NormalAttack(dolls, target._CharacterId, state, App.Random.Int(0, int.MaxValue));
        GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget = target;
    }

    private BattleCharacter? ChooseTarget() =>
        mBattle.CurrentStateType switch
        {
            BattleManager.EStateType.CoreAttack => mBattle.OpponentTeam.Core,
            BattleManager.EStateType.BattleLoop when IsPressAttack => mBattle.OpponentTeam.Core,
            BattleManager.EStateType.BattleLoop => ChooseMember(),
            _ => null,
        };

    /// <summary>
    /// Without manual targeting a new target is drawn for each attack and becomes the aim. In
    /// manual mode the present aim is used; if it is null, the attack is not sent.
    /// </summary>
    private BattleCharacter? ChooseMember()
    {
        if (!mBattle.Option.IsManualTarget)
            Aim.Target = Aim.GetRandomTarget();
        return Aim.Target;
    }

    // The whole chain goes for the target of its first pick, unless a skill has felled that meanwhile.
    private void TriggerAttack()
    {
        var target = _SelectedItem[0].Target is { } first && first.IsEnabled() ? first : Aim.Target;
        if (target == null)
            return;
        // The common target is written into all places before CalculateAttackData receives them.
        for (int place = 0; place < PickCount; place++)
            _SelectedItem[place] = _SelectedItem[place] with { Target = target };
        GvgBattleManager.Timers.RegisterOneTick(StopPrepareCommand);
        var data = new NormalAttackData();
        CalculateAttackData(data, _SelectedItem);
        ServiceLocator.Require<VirtualController>().GetVirtualController<ActionTrigger>().TriggerNormalAttack(data);
    }

    private void OnPicksChanged()
    {
        // _DriveLane stays as dealt and only the derived lane changes type, so giving up a pick
        // brings the dealt type back.
        for (int place = 0; place < PickCount; place++)
            LogicDriveLane[place] = _DriveLane[place] with { DriveType = GetDriveTypeByIndex(place) };
        OnSelectedCharacterChanged?.Invoke(GetSelectedDriveIndex());
    }

    /// <summary>A lane of one force does nothing for a doll of another.</summary>
    private EDriveType GetDriveTypeByIndex(int place)
    {
        var lane = _DriveLane[place];
        int index = _SelectedItem[place].Index;
        if (index == UnSelectedIndex)
            return lane.DriveType;
        if (ViewerDrives[index]._IsSmash)
            return EDriveType.Smash;
        // An Attack lane of one force keeps its type for a doll of that force and turns Normal for
        // another. A doll that is not found has no force and also gets Normal, unless the lane is
        // open to all.
        return lane.Force == EForceType.All || lane.Force == DollOf(index)?.ForceType ? lane.DriveType : EDriveType.Normal;
    }

    private BattleCharacter? DollOf(int driveIndex) => mBattle.FindBattleCharacter(ViewerDrives[driveIndex]._CharacterId);

    private void PlayPrepareCommand(int driveIndex)
    {
        if (DollOf(driveIndex) is { } doll && Aim.Target is { } target)
            _BattleCharacter.Queue(new Command_PrepareAttack_Gvg.InitialData(_BattleCharacter, doll, target));
    }

    private void StopPrepareCommand() => _BattleCharacter.FindComponent<CutSceneProcessComponent>()?.Stop();

    private void OfferSmashes(BattleCharacter player)
    {
        // Doll i goes to place CardCount + i: with a CardCount of 5, doll 2 would stand at 7. The
        // first half stays without a character until SetDrives fills it.
        foreach (var (i, doll) in player.SlaveList.Take(CardCount).Index())
        {
            ViewerDrives[i] = new(CharacterId.None, false);
            ViewerDrives[CardCount + i] = new(doll._CharacterId, true);
        }
    }

    private void OnLocalPlayerAutoEnableChanged(bool isAuto)
    {
        // Only switching to automatic play clears up: the prepare scene stops and the dealt cards
        // that the player had picked are given up.
        if (!isAuto)
            return;
        StopPrepareCommand();
        for (int card = 0; card < CardCount; card++)
            UnselectCharacter(card);
    }

    private sealed class GvgLocalPlayerDriveNull(BattleCharacter character) : GvgPlayerDriveComponent(character)
    {
        public override bool IsNull => true;
    }
}
