using Vantrel.Battle.BehaviourTrees;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Looks for drives that make a certain chain together.</summary>
public abstract class AiLeaf_ChooseDrives : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var drives = BattleManager.Instance.LocalPlayer!.GetComponent<PlayerDriveComponent>().ViewerDrives;
        // The second half holds the smashes.
        var ofDolls = Enumerable.Range(0, drives.Length / 2)
            .Where(index => drives[index]._CharacterId != CharacterId.None)
            .GroupBy(index => drives[index]._CharacterId);
        if (Choose([.. ofDolls]) is not { } chosen) return ENodeReturn.Failure;
        tree.AddSharedData(BattleAiKey.DollIndexList, chosen.ToList());
        return ENodeReturn.Success;
    }

    /// <param name="ofDolls">For each doll on offer the places of its drives, in the order in which they are offered.</param>
    protected abstract IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls);
}

/// <summary>One doll three times.</summary>
public class AiLeaf_CheckCanUseOverDrive : AiLeaf_ChooseDrives
{
    protected override IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls) => ofDolls.Find(places => places.Count() > 2);
}

/// <summary>Three different dolls, the weakest first.</summary>
public class AiLeaf_CheckCanUseSyncro : AiLeaf_ChooseDrives
{
    protected override IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls) =>
        ofDolls.Count < 3 ? null : ofDolls.OrderBy(places => AttackOf(places.Key)).Take(3).Select(places => places.First());

    private static int AttackOf(CharacterId id) => BattleManager.Instance.FindBattleCharacter(id)!.GetComponent<AttackableComponent>().AtkPoint;
}

/// <summary>Two dolls or more, each at most twice.</summary>
public class AiLeaf_CheckCanUseTandem : AiLeaf_ChooseDrives
{
    protected override IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls) =>
        ofDolls.Count < 2 ? null : ofDolls.SelectMany(places => places.Take(2)).Take(3);
}

/// <summary>Chooses the drives that were found.</summary>
public class AiLeaf_TriggerActionOnce : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        if (tree._SharedData.GetValueOrDefault(BattleAiKey.DollIndexList) is List<int> chosen)
            foreach (int index in chosen) BattleManager.Instance.LocalPlayer!.GetComponent<PlayerDriveComponent>().SelectCharacter(index);
        return ENodeReturn.Success;
    }
}
