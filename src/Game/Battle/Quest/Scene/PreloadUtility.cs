using System.Collections;
using Menu;
using Vantrel.Assets;
using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>
/// Asks for what a quest battle begins with while the screen is still covered, and keeps it for as long as it is registered.
/// </summary>
public sealed class QuestBattlePreloader : IService
{
    public const string ResourceTag = "QuestBattle";

    public void OnRegisteredByServiceLocator()
    {
        using (ResourceManager.Instance.For(ResourceTag))
            PreloadUtility.PreloadResource();
    }

    public void OnUnregisteredByServiceLocator() => ResourceManager.Instance.RemoveAllResourcesCacheByTag(ResourceTag, false);
}

/// <summary>Loads a quest battle's models and scripts before they are needed. Many of the scripts need not exist.</summary>
public static class PreloadUtility
{
    private const int ChestKinds = 4;

    private static ResourceManager Resources => ResourceManager.Instance;
    private static QuestBattleInitializeData? SetUp => SceneInitializationData.Get()?.As<QuestBattleInitializeData>();

    public static void PreloadResource()
    {
        Resources.LoadShaderVariantCollectionAsync(EShaderVariantCollectionType.BattleCommon, null);
        foreach (var enemy in EnemiesOf(SetUp))
        {
            string model = BattleModels.IsDollShape(enemy.Prefab)
                ? $"Characters/Doll/Dol_{enemy.Prefab:D4}"
                : $"Characters/Enemy/Ene_{enemy.Prefab:D4}";
            Resources.TryPreloadObjectAsync<SceneObject>(model, 0);
            Resources.LoadRuntimeAnimatorPreloadDescData($"{model}_Battle_000000_PreloadDesc", null);
            Resources.TryPreloadObjectAsync<Texture>($"Character/Icon/Cha_{enemy.Id / 100:D4}_Icon_b", 0);
            foreach (int id in ScriptIdsOf(enemy))
                Scripts("WaveStart", id, 1, "Controller", "Camera", "Defender");
        }
        Party("BattleStart", ScriptName.Dolls);
    }

    /// <summary>The rest, spread over the first frames of the battle.</summary>
    public static void LoadBattleResourceAsync()
    {
        if (SetUp is { } setUp)
            VantrelAsyncUtility.RunAsyncTask_Coroutine(LoadBattleResourceAsync_Internal(setUp));
    }

    private static IEnumerator LoadBattleResourceAsync_Internal(QuestBattleInitializeData setUp)
    {
        var battle = BattleManager.Instance;
        foreach (var step in Steps(setUp))
        {
            yield return null;
            if (BattleManager.Instance != battle)
                yield break;
            step();
        }
    }

    private static IEnumerable<Action> Steps(QuestBattleInitializeData setUp)
    {
        yield return () => ServiceLocator.Require<GuiManager>().PreloadData(MenuQuestResultPopupManager.SwfName);
        foreach (int id in EnemiesOf(setUp).SelectMany(ScriptIdsOf).Distinct())
        {
            yield return () => Scripts("Skill", id, ConstBattleConfig.EnemyMaxCount, "Camera", "Attacker", "AttackerOwner");
            yield return () => Scripts("Dead", id, 2, "Controller", "AttackerOwner", "Camera");
        }
        yield return () =>
            Common.PreloadUtility.LoadBattleResourceAsync(setUp.Get_PlayerData(0), ConstBattleConfig.EnemyMaxCount);
        yield return () => Party("WaveClear", QuestScenes.WaveClearId);
        yield return () => Scripts("Result", ScriptName.Dolls, 1, "Controller", "Camera", "AttackerOwner", "Attacker");
        yield return () => Scripts("TreasurePop", ScriptName.Dolls, 1, "Controller", "Camera", "AttackerOwner");
        yield return () => Scripts("TreasurePop", ScriptName.Dolls, ChestKinds, "Defender");
    }

    private static IEnumerable<EnemyMasterData> EnemiesOf(QuestBattleInitializeData? setUp) =>
        setUp
            ?._WaveDataList.SelectMany(wave => wave._StaticEnemyDataList.Concat(wave.ExtraEnemyDataList))
            .Select(enemy => enemy._EnemyMaster)
            .DistinctBy(master => master.Id)
        ?? [];

    // Scripts go by the master id, whatever the model.
    private static int[] ScriptIdsOf(EnemyMasterData enemy) => [enemy.Id / 100, ScriptName.Enemies];

    private static void Party(string scene, int id)
    {
        Scripts(scene, id, ConstBattleConfig.DollMaxCount, "Attacker");
        Scripts(scene, id, 1, "Controller", "Camera", "AttackerOwner");
    }

    private static void Scripts(string scene, int id, int indices, params ReadOnlySpan<string> roles)
    {
        foreach (string role in roles)
            for (int index = 0; index < indices; index++)
                Resources.TryPreloadCutSceneScriptAsync($"Quest/Quest{scene}_{id:D4}_{role}_{index:D2}", 0);
    }
}
