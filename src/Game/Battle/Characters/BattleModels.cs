using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Where battle characters get their models from. They still are empty objects, handed out at once.</summary>
internal static class BattleModels
{
    public static void CreateDoll(int dollId, Action<SceneObject> onCreated) => onCreated(new SceneObject($"Dol_{dollId:D4}"));

    public static void CreateEnemy(int prefab, Action<SceneObject> onCreated) => onCreated(new SceneObject($"Ene_{prefab:D4}"));

    public static void CreateAvatar(StaticBattleCharacter_PlayerData player, Action<SceneObject> onCreated) => onCreated(new SceneObject("Ava_Base"));

    public static void Destroy(SceneObject model) => model.Destroy();

    /// <summary>Hides a model that others will use again.</summary>
    public static void Keep(SceneObject model)
    {
        GameObjectUtility.SetLayer(model, GameObjectUtility.Layer.Invisible, true);
        App.Scenes.Persist(model);
    }
}
