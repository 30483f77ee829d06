/*
 * Keeps a count for each material in the list and works out the experience, the predicted level
 * and the request from them. Step is the one way to change a count, and it holds to the limits
 * that CanAdd gives. The rest is computed anew at each reading, so it cannot lag behind the
 * counts.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>How many of each material the player means to give a doll, and what would come of it.</summary>
public sealed class MaterialChoice(EnhanceCommonInfo doll, IReadOnlyList<EnhanceGrowthMaterialInfo> materials)
{
    /// <summary>
    /// Runs parallel to the materials: the same index names a material and its count.
    /// </summary>
    private readonly int[] mCounts = new int[materials.Count];

    public EnhanceCommonInfo Doll => doll;

    public IReadOnlyList<EnhanceGrowthMaterialInfo> Materials => materials;

    public bool IsEmpty => mCounts.Sum() == 0;

    public bool IsPredictionLevelMax => Prediction.Level >= doll.DollLimitLevel;

    public Experience Prediction =>
        new Experience(doll.DollLevel, doll.DollCurrentExp).AddToDoll(
            MaterialExp,
            doll.DollLimitLevel,
            [.. doll.LevelInfoListList]
        );

    public UpLink_EnhanceGrowthDecisionDataGenerator Request =>
        new() { UserDollId = doll.UserDollId, ItemList = [.. materials.Zip(mCounts, Use).Where(item => item.Count > 0)] };

    /// <summary>
    /// Widened before the multiplication, because 50,000 * 50,000 is 2,500,000,000 and passes the
    /// largest int.
    /// </summary>
    private long MaterialExp => materials.Zip(mCounts, (material, count) => (long)material.Exp * count).Sum();

    public int this[int index] => mCounts[index];

    public bool IsUseMaterial(int index) => mCounts[index] != 0;

    /// <summary>Whether any of some neighbours is used. There may be fewer of them.</summary>
    public bool IsUseAny(int first, int count) => mCounts.Skip(first).Take(count).Any(used => used != 0);

    /// <summary>
    /// Refused as soon as the prediction reaches the doll's level cap, even if more is owned. The
    /// material that reaches it may itself overshoot.
    /// </summary>
    public bool CanAdd(int index) => mCounts[index] < materials[index].Count && !IsPredictionLevelMax;

    public void Step(int index, int direction)
    {
        // With steps of one, a count stays between 0 and what is owned; a step beyond is silently
        // ignored.
        if (direction > 0 ? CanAdd(index) : mCounts[index] > 0)
            mCounts[index] += direction;
    }

    private static EnhanceGrowthUseItemDataGenerator Use(EnhanceGrowthMaterialInfo material, int count) =>
        new() { MaterialCode = material.MaterialCode, Count = count };
}
