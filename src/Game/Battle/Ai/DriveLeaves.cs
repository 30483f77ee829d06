using Vantrel.Battle.BehaviourTrees;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Looks for drives that make a certain chain together.</summary>
public abstract class AiLeaf_ChooseDrives : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var drives = BattleManager.Instance.OwnPlayer.GetComponent<PlayerDriveComponent>().ViewerDrives;
        // The second half holds the smashes.
        var ofDolls = Enumerable
            .Range(0, drives.Length / 2)
            .Where(index => drives[index]._CharacterId != CharacterId.None)
            .GroupBy(index => drives[index]._CharacterId);
        if (Choose([.. ofDolls]) is not { } chosen)
            return ENodeReturn.Failure;
        tree.AddSharedData(BattleAiKey.DollIndexList, chosen.ToList());
        return ENodeReturn.Success;
    }

    /// <param name="ofDolls">For each doll on offer the places of its drives, in the order in which they are offered.</param>
    protected abstract IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls);
}

/// <summary>One doll three times.</summary>
public class AiLeaf_CheckCanUseOverDrive : AiLeaf_ChooseDrives
{
    protected override IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls) =>
        ofDolls.Find(places => places.Count() > 2);
}

/// <summary>Three different dolls, the weakest first.</summary>
public class AiLeaf_CheckCanUseSyncro : AiLeaf_ChooseDrives
{
    protected override IEnumerable<int>? Choose(List<IGrouping<CharacterId, int>> ofDolls)
    {
        if (ofDolls.Count < 3)
            return null;
        var dolls = ofDolls.Select(places => (Place: places.First(), Attack: AttackOf(places.Key))).ToArray();
        Sort(dolls, 0, dolls.Length - 1);
        return dolls.Take(3).Select(doll => doll.Place);
    }

    // The order in which this sort leaves equal dolls is part of the rules.
    private static void Sort((int Place, int Attack)[] dolls, int left, int right)
    {
        int pivot = dolls[(left + right) / 2].Attack;
        int low = left;
        int high = right;
        while (low <= high)
        {
            while (dolls[low].Attack < pivot)
                low++;
            while (dolls[high].Attack > pivot)
                high--;
            if (low > high)
                break;
            (dolls[low], dolls[high]) = (dolls[high], dolls[low]);
            low++;
            high--;
        }
        if (left < high)
            Sort(dolls, left, high);
        if (low < right)
            Sort(dolls, low, right);
    }

    private static int AttackOf(CharacterId id) =>
        BattleManager.Instance.RequireBattleCharacter(id).GetComponent<AttackableComponent>().AtkPoint;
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
            foreach (int index in chosen)
                BattleManager.Instance.OwnPlayer.GetComponent<PlayerDriveComponent>().SelectCharacter(index);
        return ENodeReturn.Success;
    }
}
