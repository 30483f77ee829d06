using Vantrel.Battle.BehaviourTrees;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Looks for drives that make a certain chain together.</summary>
public abstract class AiLeaf_ChooseDrives : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var drives = BattleManager.Instance.OwnPlayer.GetComponent<PlayerDriveComponent>().ViewerDrives;
        List<DrivesOfDoll> ofDolls = [];
        // The second half holds the smashes.
        for (int place = 0; place < drives.Length / 2; place++)
        {
            var doll = drives[place]._CharacterId;
            if (doll == CharacterId.None)
                continue;
            if (ofDolls.Find(known => known.Doll == doll) is { } others)
                others.Places.Add(place);
            else
                ofDolls.Add(new(doll, [place]));
        }
        if (Choose(ofDolls) is not { } chosen)
            return ENodeReturn.Failure;
        tree.AddSharedData(BattleAiKey.DollIndexList, chosen);
        return ENodeReturn.Success;
    }

    /// <param name="ofDolls">In the order in which they are offered.</param>
    protected abstract List<int>? Choose(List<DrivesOfDoll> ofDolls);

    /// <summary>The places of the drives that one doll has on offer.</summary>
    protected sealed record DrivesOfDoll(CharacterId Doll, List<int> Places);
}

/// <summary>One doll three times.</summary>
public class AiLeaf_CheckCanUseOverDrive : AiLeaf_ChooseDrives
{
    protected override List<int>? Choose(List<DrivesOfDoll> ofDolls) => ofDolls.Find(doll => doll.Places.Count > 2)?.Places;
}

/// <summary>Three different dolls, the weakest first.</summary>
public class AiLeaf_CheckCanUseSyncro : AiLeaf_ChooseDrives
{
    protected override List<int>? Choose(List<DrivesOfDoll> ofDolls)
    {
        if (ofDolls.Count < 3)
            return null;
        var dolls = ofDolls.ConvertAll(doll => (Place: doll.Places[0], Attack: AttackOf(doll.Doll)));
        Sort(dolls, 0, dolls.Count - 1);
        return [dolls[0].Place, dolls[1].Place, dolls[2].Place];
    }

    // The order in which this sort leaves equal dolls is part of the rules.
    private static void Sort(List<(int Place, int Attack)> dolls, int left, int right)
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
    protected override List<int>? Choose(List<DrivesOfDoll> ofDolls) =>
        ofDolls.Count < 2 ? null : [.. ofDolls.SelectMany(doll => doll.Places.Take(2)).Take(3)];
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
