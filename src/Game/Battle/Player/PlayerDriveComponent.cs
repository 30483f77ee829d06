using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The drives that a player is offered, and those chosen for the next chain.</summary>
public abstract class PlayerDriveComponent : BattleCharacterComponent
{
    public const int UnSelectedIndex = -1;

    public Action<int[]>? OnSelectedCharacterChanged;

    /// <summary>Told the place in the chain that was filled.</summary>
    public Action<int>? OnCharacterSelectedCallback;
    public Action<int>? OnCharacterUnselectedCallback;
    public Action<DriveLane[]>? OnDriveLaneChanged;
    public Action<bool>? OnCanUseSmashChanged;

    protected PlayerDriveComponent(BattleCharacter character)
        : base(character) => OnSelectedCharacterChanged += SelectedCharacterChanged;

    /// <summary>The places of the chain, in the order of the attacks.</summary>
    public SelectedItem[] _SelectedItem { get; set; } = [];
    public int SelectedCount { get; set; }
    public abstract bool CanUseSmash { get; set; }

    /// <summary>What is on offer: the drives in the first half, the smashes of the dolls in the second.</summary>
    public abstract DriveInformation[] ViewerDrives { get; }
    public abstract DriveLane[] _DriveLane { get; }

    /// <summary>The lanes as the chain uses them, one for each place.</summary>
    public abstract DriveLane[] LogicDriveLane { get; }

    public abstract void TriggerNormalAttack(NormalAttackData data);
    public abstract void SelectCharacter(int driveIndex);
    public abstract void UnselectCharacter(int driveIndex);

    public virtual void ForceRollDrive() { }

    public virtual void ForceSetDrive(int[] driveIndices) { }

    public virtual void ForceSetLane(DriveLane[] lanes) { }

    public virtual int GetSelectedItemCount() => 0;

    public virtual void CalculateAttackData(NormalAttackData data, SelectedItem[] items) => CalculateAttackCount(data, items);

    /// <summary>
    /// Plans the attacks of a chain whose places are all filled. One doll alone ends it critically, all different ones strike
    /// once more together.
    /// </summary>
    public void CalculateAttackCount(NormalAttackData data, SelectedItem[] items)
    {
        for (int i = 0; i < items.Length; i++)
            data.InformationList.Add(new(LogicDriveLane[i].DriveType, AttackerOf(items[i]), TargetOf(items[i]), []));
        int attackers = DriveEffectCutinIdUtility.CountAttackers(data.InformationList);
        if (attackers == 1)
            data.InformationList[items.Length - 1].ExtraInformationList.Add(EExtraAttackInformation.Critical);
        else if (attackers == items.Length)
            data.InformationList.Add(
                new(EDriveType.Normal, AttackerOf(items[0]), TargetOf(items[2]), [EExtraAttackInformation.Synchro])
            );
    }

    private static CharacterId TargetOf(SelectedItem item) => item.Target?._CharacterId ?? CharacterId.None;

    private CharacterId AttackerOf(SelectedItem item) => ViewerDrives[item.Index]._CharacterId;

    private void SelectedCharacterChanged(int[] driveIndices) =>
        SelectedCount = _SelectedItem.Count(item => item.Index != UnSelectedIndex);

    /// <summary>One place of the chain: the drive chosen for it and the target at that moment.</summary>
    public readonly record struct SelectedItem(int Index, BattleCharacter? Target);

    /// <summary>One drive on offer: the doll that it belongs to.</summary>
    public readonly record struct DriveInformation(CharacterId _CharacterId, bool _IsSmash);
}
