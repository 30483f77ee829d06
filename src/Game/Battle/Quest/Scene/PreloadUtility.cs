/*
 * Requests the resources of a quest battle in two stages, both led by the set-up in
 * SceneInitializationData. Registering QuestBattlePreloader runs PreloadResource, which asks at
 * once for enemy models, icons and the opening scripts. LoadBattleResourceAsync later works
 * through Steps in a coroutine, one step a frame, for skills, deaths, results and chests. Script
 * names are all built by NameOf, so a change of its pattern has to go together with the names of
 * the script resources.
 */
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
        // What is requested inside this scope carries the tag, by which
        // OnUnregisteredByServiceLocator later removes it from the cache.
        using (ResourceManager.Instance.For(ResourceTag))
            PreloadUtility.PreloadResource();
    }

    public void OnUnregisteredByServiceLocator() => ResourceManager.Instance.RemoveAllResourcesCacheByTag(ResourceTag, false);
}

/// <summary>Loads a quest battle's models and scripts before they are needed. Many of the scripts need not exist.</summary>
public static class PreloadUtility
{
    public const int CharacterRate = 1000;
    public const int MaxEnemyCount = ConstBattleConfig.EnemyMaxCount;
    public const string EnemyPath = "Characters/Enemy/Ene_{0:D4}";
    public const string EnemyIconPath = "Character/Icon/Cha_{0:D4}_Icon_b";

    private const int ChestKinds = 4;

    private static ResourceManager Resources => ResourceManager.Instance;
    private static QuestBattleInitializeData? SetUp => SceneInitializationData.Get()?.As<QuestBattleInitializeData>();

    public static void PreloadResource()
    {
        Resources.LoadShaderVariantCollectionAsync(EShaderVariantCollectionType.BattleCommon, null);
        // Without a set-up this list is empty, and only the shaders and the party's opening
        // scripts are requested.
        foreach (var enemy in EnemiesOf(SetUp))
        {
            // The model goes by Prefab but icon and scripts by Id, so enemies that share a model
            // can still differ in those.
            string model = BattleModels.IsDollShape(enemy.Prefab)
                ? $"Characters/Doll/Dol_{enemy.Prefab:D4}"
                : string.Format(EnemyPath, enemy.Prefab);
            Resources.TryPreloadObjectAsync<SceneObject>(model, 0);
            Resources.LoadRuntimeAnimatorPreloadDescData($"{model}_Battle_000000_PreloadDesc", null);
            // Dividing by 100 drops the last two digits: id 120301 asks for Cha_1203_Icon_b.
            Resources.TryPreloadObjectAsync<Texture>(string.Format(EnemyIconPath, enemy.Id / 100), 0);
            foreach (int id in ScriptIdsOf(enemy).Distinct())
                Scripts(GenerateWaveStartName, id, 1, "Controller", "Camera", "Defender");
        }
        Party("BattleStart", ScriptName.Dolls);
    }

    /// <summary>The rest, spread over the first seconds of the battle.</summary>
    public static void LoadBattleResourceAsync()
    {
        if (SetUp is { } setUp)
            VantrelAsyncUtility.RunAsyncTask_Coroutine(LoadBattleResourceAsync_Internal(setUp));
    }

    public static string GenerateWaveStartName(int id, string actorType, int index) => NameOf("WaveStart", id, actorType, index);

    public static string GenerateDeadCutSceneScriptName(int pattern, string actorType, int actorIndex) =>
        NameOf("Dead", pattern, actorType, actorIndex);

    /// <summary>
    /// Two indices for each of three roles make six requests, ending in _00 and _01.
    /// </summary>
    public static void PreloadEnemyDeadCutscene(int protoId) =>
        Scripts(GenerateDeadCutSceneScriptName, protoId, 2, "Controller", "AttackerOwner", "Camera");

    private static IEnumerator LoadBattleResourceAsync_Internal(QuestBattleInitializeData setUp)
    {
        // Remembered so that the routine can tell its own battle from a later one and stop once
        // that is replaced or retired.
        var battle = QuestBattleManager.Instance;
        // A story may play meanwhile, and takes what is its own with it.
        var owner = Resources.Owner;
        foreach (var step in Steps(setUp))
        {
            yield return null;
            if (QuestBattleManager.Instance != battle || battle.IsRetired)
                yield break;
            // The owner is set for one step only and released before the next yield, so that loads
            // others start between frames are not counted to it.
            using (Resources.For(owner))
                step();
        }
    }

    /// <summary>
    /// Yields actions instead of loading directly, so that the requests happen when the caller
    /// invokes a step within its owner scope.
    /// </summary>
    private static IEnumerable<Action> Steps(QuestBattleInitializeData setUp)
    {
        yield return () => ServiceLocator.Require<GuiManager>().PreloadData(MenuQuestResultPopupManager.SwfName);
        // Distinct spans all enemies here, so scripts shared by a kind or by all enemies become a
        // single step.
        foreach (int id in EnemiesOf(setUp).SelectMany(ScriptIdsOf).Distinct())
        {
            yield return () =>
                Scripts(Common.PreloadUtility.GenerateSkillScriptName, id, MaxEnemyCount, "Camera", "Attacker", "AttackerOwner");
            yield return () => PreloadEnemyDeadCutscene(id);
        }
        foreach (var step in Common.PreloadUtility.Steps(setUp.Get_PlayerData(0), MaxEnemyCount))
            yield return step;
        yield return () => Party("WaveClear", QuestScenes.WaveClearId);
        yield return () => Scripts(In("Result"), ScriptName.Dolls, 1, "Controller", "Camera", "AttackerOwner", "Attacker");
        yield return () => Scripts(In("TreasurePop"), ScriptName.Dolls, 1, "Controller", "Camera", "AttackerOwner");
        // The chests need one Defender script for each of the ChestKinds indices, while the roles
        // in the step before have index 0 alone.
        yield return () => Scripts(In("TreasurePop"), ScriptName.Dolls, ChestKinds, "Defender");
    }

    /// <summary>
    /// Covers the static and the extra enemies of all waves, each master once, however often it
    /// appears.
    /// </summary>
    private static IEnumerable<EnemyMasterData> EnemiesOf(QuestBattleInitializeData? setUp) =>
        setUp
            ?._WaveDataList.SelectMany(wave => wave._StaticEnemyDataList.Concat(wave.ExtraEnemyDataList))
            .Select(enemy => enemy._EnemyMaster)
            .DistinctBy(master => master.Id)
        ?? [];

    // Scripts go by the master id, whatever the model: an enemy's own, those of its kind and those of all enemies.
    private static int[] ScriptIdsOf(EnemyMasterData enemy)
    {
        // Id 120301 gives 1203 for the enemy itself and 1000 for its kind. An id that is already a
        // round thousand gives the same number twice, which is why callers use Distinct.
        int id = enemy.Id / 100;
        return [id, id / CharacterRate * CharacterRate, ScriptName.Enemies];
    }

    /// <summary>
    /// Each doll may have an Attacker script of its own, hence DollMaxCount indices; the other
    /// roles are shared by the party.
    /// </summary>
    private static void Party(string scene, int id)
    {
        Scripts(In(scene), id, ConstBattleConfig.DollMaxCount, "Attacker");
        Scripts(In(scene), id, 1, "Controller", "Camera", "AttackerOwner");
    }

    /// <summary>
    /// Scene "WaveStart", id 1203, role "Camera" and index 0 give
    /// Quest/QuestWaveStart_1203_Camera_00.
    /// </summary>
    private static string NameOf(string scene, int id, string role, int index) => $"Quest/Quest{scene}_{id:D4}_{role}_{index:D2}";

    private static Func<int, string, int, string> In(string scene) => (id, role, index) => NameOf(scene, id, role, index);

    /// <summary>
    /// Asks for every pairing of role and index from 0 up to, but not including, indices.
    /// </summary>
    private static void Scripts(Func<int, string, int, string> nameOf, int id, int indices, params ReadOnlySpan<string> roles)
    {
        foreach (string role in roles)
            for (int index = 0; index < indices; index++)
                Resources.TryPreloadCutSceneScriptAsync(nameOf(id, role, index), 0);
    }
}
