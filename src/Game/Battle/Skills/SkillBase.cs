using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A skill of a character: its record, the arts it performs and the side it aims at.</summary>
public abstract class SkillBase
{
    private const int PlaceholderTargetTypeId = 1;

    private readonly Art[] mArts;

    protected SkillBase(SkillData data, int level)
    {
        Data = data;
        Level = level;
        mArts = new Art[data.ArtParameterRawDataListCount];
        for (int i = 0; i < mArts.Length; i++)
        {
            var parameter = data.GetArtParameterRawData(i);
            mArts[i] = CreateArt(BattleManager.Instance.GetArtData(parameter.ArtId), parameter);
        }
        InitializeTargetInfo();
    }

    public SkillData Data { get; }
    public int Level { get; }
    public ETargetSide TargetSide { get; private set; }

    /// <summary>True when a player or an AI must choose the target.</summary>
    public bool IsNeedTarget { get; private set; }
    public virtual int AttackerReactionId => 0;
    public virtual int DefenderReactionId => 0;

    public int SkillId => Data.Id;
    public string Name => Data.Name;
    public string Caption => Data.Caption;
    public string Description => Data.Description;
    public int ArtCount => mArts.Length;

    /// <summary>An art of the skill; past the last one, a placeholder that does nothing.</summary>
    public Art GetArt(int index) => index < mArts.Length ? mArts[index] : new Art(PlaceholderTargetTypeId);

    protected abstract Art CreateArt(ArtData data, ArtParameterRawData parameter);

    // An art that needs a chosen target decides for the whole skill, and a later one before the first.
    private void InitializeTargetInfo()
    {
        var deciding = GetArt(0);
        for (int i = 1; i < mArts.Length; i++)
        {
            if (!RoleTypeUtility.IsNeedTarget(mArts[i].TargetTypeId.TargetRoleType))
                continue;
            deciding = mArts[i];
            break;
        }
        var role = deciding.TargetTypeId.TargetRoleType;
        TargetSide = RoleTypeUtility.GetTargetSide(role);
        IsNeedTarget = RoleTypeUtility.IsNeedTarget(role);
    }
}
