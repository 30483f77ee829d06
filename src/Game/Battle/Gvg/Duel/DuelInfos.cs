using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Whom the local player has asked to attack.</summary>
public record DuelPrepareInfo(NormalAttackData? _NormalAttackData, BattleCharacter Target);

/// <summary>Who fights a duel, and how the dolls stood when it began.</summary>
public class DuelBeginInfo(
    BattleCharacter attacker,
    BattleCharacter defender,
    List<BattleCharacter> attackerDolls,
    List<BattleCharacter> defenderDolls
)
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter Defender => defender;
    public List<BattleCharacter> AttackerDollList { get; } = attackerDolls;
    public List<BattleCharacter> DefenderDollList { get; } = defenderDolls;
    public List<int> AttackerHpList { get; } = attackerDolls.ConvertAll(HpOf);
    public List<int> DefenderHpList { get; } = defenderDolls.ConvertAll(HpOf);
    public List<float> AttackerBurstPointList { get; } = attackerDolls.ConvertAll(BurstPointOf);
    public List<float> DefenderBurstPointList { get; } = defenderDolls.ConvertAll(BurstPointOf);
    public IEnumerable<BattleCharacter> Dolls => AttackerDollList.Concat(DefenderDollList);
    public List<BattleCharacter> Everybody => [attacker, defender, .. Dolls];

    public List<BattleCharacter> DollsOf(int teamId) => teamId == attacker.TeamId ? AttackerDollList : DefenderDollList;

    internal static int HpOf(BattleCharacter doll) => doll.GetComponent<DamageableComponent>().Hp;

    internal static float BurstPointOf(BattleCharacter doll) => doll.GetComponent<BurstPointComponent>().BurstPoint;
}

/// <summary>What each side of a duel has earned.</summary>
public class DuelCoreInfo
{
    public DuelResultData AttackerResultData { get; } = new();
    public DuelResultData DefenderResultData { get; } = new();
}

/// <summary>What the screen, the states and the commands hand each other about a duel, in the game's runtime store.</summary>
public static class DuelData
{
    private static readonly int[] sKeys =
    [
        SharedDataKey.ActiveDollList,
        SharedDataKey.ChainCharacterList,
        SharedDataKey.DuelPrepareInfo,
        SharedDataKey.DuelTarget,
        SharedDataKey.DuelTargetDollList,
        SharedDataKey.DuelBeginInfo,
        SharedDataKey.DuelCoreInfo,
        SharedDataKey.StoreTargetPlayer,
        SharedDataKey.StackedDynamicData,
        SharedDataKey.StageInitializeData,
    ];

    /// <summary>The dolls that the player has sent into his attack.</summary>
    public static List<CharacterId> ActiveDollList
    {
        get => Get<List<CharacterId>>(SharedDataKey.ActiveDollList) ?? [];
        set => Set(SharedDataKey.ActiveDollList, value);
    }

    public static List<BattleCharacter> ActiveDolls =>
        [.. ActiveDollList.Select(BattleManager.Instance.FindBattleCharacter).OfType<BattleCharacter>()];

    /// <summary>The makers of the chain's last links, newest first.</summary>
    public static List<CharacterId> ChainCharacterList
    {
        get => Get<List<CharacterId>>(SharedDataKey.ChainCharacterList) ?? [];
        set => Set(SharedDataKey.ChainCharacterList, value);
    }

    /// <summary>The dolls who will defend him, also before the duel begins.</summary>
    public static List<BattleCharacter> DuelTargetDollList
    {
        get => Get<List<BattleCharacter>>(SharedDataKey.DuelTargetDollList) ?? [];
        set => Set(SharedDataKey.DuelTargetDollList, value);
    }

    public static DuelPrepareInfo? DuelPrepareInfo
    {
        get => Get<DuelPrepareInfo>(SharedDataKey.DuelPrepareInfo);
        set => Set(SharedDataKey.DuelPrepareInfo, value);
    }

    /// <summary>Whom he fights, from the moment when the duel is prepared.</summary>
    public static BattleCharacter? DuelTarget
    {
        get => Get<BattleCharacter>(SharedDataKey.DuelTarget);
        set => Set(SharedDataKey.DuelTarget, value);
    }

    public static DuelBeginInfo? DuelBeginInfo
    {
        get => Get<DuelBeginInfo>(SharedDataKey.DuelBeginInfo);
        set => Set(SharedDataKey.DuelBeginInfo, value);
    }
    public static DuelCoreInfo? DuelCoreInfo
    {
        get => Get<DuelCoreInfo>(SharedDataKey.DuelCoreInfo);
        set => Set(SharedDataKey.DuelCoreInfo, value);
    }

    /// <summary>The target that the player had chosen by hand before the duel.</summary>
    public static BattleCharacter? StoreTargetPlayer
    {
        get => Get<BattleCharacter>(SharedDataKey.StoreTargetPlayer);
        set => Set(SharedDataKey.StoreTargetPlayer, value);
    }

    /// <summary>The newest update that has come during the duel.</summary>
    public static Downlink_Battle_DynamicData? StackedDynamicData
    {
        get => Get<Downlink_Battle_DynamicData>(SharedDataKey.StackedDynamicData);
        set => Set(SharedDataKey.StackedDynamicData, value);
    }

    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    /// <summary>The store outlives the battle, and would keep all of it alive.</summary>
    public static void Clear() => Array.ForEach(sKeys, Store.DeleteKey);

    private static T? Get<T>(int key)
        where T : class => Store.Get<T?>(key, null);

    private static void Set<T>(int key, T value) => Store.Set(key, value);
}
