using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Where battle characters get their models from. One that the game's content lacks is an empty object.</summary>
internal static class BattleModels
{
    public static void CreateDoll(int dollId, Action<SceneObject> onCreated) => onCreated(Create($"Characters/Doll/Dol_{dollId:D4}"));

    public static void CreateEnemy(int prefab, Action<SceneObject> onCreated)
    {
        if (prefab is >= 1000 and < 2000) CreateDoll(prefab, onCreated);
        else onCreated(Create($"Characters/Enemy/Ene_{prefab:D4}"));
    }

    public static void CreateAvatar(StaticBattleCharacter_PlayerData player, Action<SceneObject> onCreated) => onCreated(Create("Characters/Avatar/Ava_Base"));

    public static SceneObject CreateCameraman() => Create("Cameraman/Cameraman_base");

    public static void Destroy(SceneObject model) => model.Destroy();

    /// <summary>Hides a model that others will use again.</summary>
    public static void Keep(SceneObject model)
    {
        GameObjectUtility.SetLayer(model, GameObjectUtility.Layer.Invisible, true);
        App.Scenes.Persist(model);
    }

    private static SceneObject Create(string path) => App.Content.Template(path)?.Clone() ?? new SceneObject(path);
}
