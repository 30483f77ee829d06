using Vantrel.Assets;
using Vantrel.Media;
using Vantrel.Records;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Battle;

/// <summary>Where battle characters get their models and sounds from, and where they leave them.</summary>
public class BattleModels
{
    private static ResourceManager Resources => ResourceManager.Instance;
    private static GameObjectCacheService? Cache => ServiceLocator.Get<GameObjectCacheService>();

    /// <summary>Some enemies look like dolls.</summary>
    public static bool IsDollShape(int prefab) => prefab is >= 1000 and < 2000;

    public static void EnableRenderers(SceneObject? model, bool isEnabled)
    {
        foreach (var renderer in model?.GetAllInChildren<Renderer>(true) ?? [])
            renderer.Enabled = isEnabled;
    }

    public AnimatorType AvatarMoves { get; init; } = AnimatorType.Battle;

    public virtual void CreateDoll(int dollId, Action<SceneObject> onCreated) =>
        Resources.CreateDollAsync(dollId, OrEmpty(onCreated), AnimatorType.Battle, 0, false);

    public virtual void CreateEnemy(int prefab, Action<SceneObject> onCreated)
    {
        if (IsDollShape(prefab))
            CreateDoll(prefab, onCreated);
        else
            Resources.CreateEnemyAsync(prefab, OrEmpty(onCreated), AnimatorType.Battle, 0);
    }

    public virtual void CreateAvatar(StaticBattleCharacter_PlayerData player, Action<SceneObject> onCreated) =>
        Resources.CreateAvatarUnionAsync(PartsOf(player), OrEmpty(onCreated), true, AvatarMoves, 0);

    public virtual SceneObject CreateCameraman() => Resources.CreateCameraman() ?? new SceneObject("Cameraman");

    /// <summary>The model that the menus have built of a doll, unless another character wears it.</summary>
    public virtual SceneObject? BorrowDoll(int dollId)
    {
        DollGameObject?[] kept = [Cache?.Doll.DollList?.GetValueOrDefault(dollId), Cache?.Doll.Helper];
        var found = Array.Find(kept, doll => doll?.DollId == dollId && IsFree(doll._GameObject));
        found?.SetVisible(true);
        return found?._GameObject;
    }

    /// <summary>The avatar that the menus have built, if it is dressed like this player.</summary>
    public virtual SceneObject? BorrowAvatar(StaticBattleCharacter_PlayerData player)
    {
        if (Cache?.Avatar is not { } avatar || !IsFree(avatar._GameObject) || !avatar.IsSameParts(PartsOf(player)))
            return null;
        // He may still have these moves from the battle before, and with them its last pose.
        Action<Animator?>? rest = AvatarMoves == AnimatorType.GvG ? moves => moves?.SetTrigger(AnimatorKey.WaitTrigger) : null;
        avatar.UpdateAnimatorTypeAsync(AvatarMoves, rest);
        avatar.SetVisible(true);
        return avatar._GameObject;
    }

    public virtual void AddVoice(SceneObject speaker, int actorId, CharacterId characterId)
    {
        speaker.GetOrAdd<SoundGameObjectComponent>();
        speaker.Add(new BattleCharacterVoiceComponent { ActorId = actorId, CharacterId = characterId.Id });
    }

    public virtual void AddSoundEffects(SceneObject model, int actorId, CharacterId characterId)
    {
        model.GetOrAdd<SoundGameObjectComponent>();
        model.Add(new BattleSoundEffectComponent { ActorId = actorId, CharacterId = characterId.Id });
    }

    public virtual void Destroy(SceneObject model) => Resources.DestroyGameObject(Cleared(model));

    public virtual void DestroyAvatar(SceneObject model) => Resources.DestroySimpleObject(model);

    /// <summary>Hides a borrowed model, which others will use again.</summary>
    public void Keep(SceneObject model)
    {
        GameObjectUtility.SetLayer(Cleared(model), GameObjectUtility.Layer.Invisible, true);
        model.Transform.SetParent(null);
        App.Scenes.Persist(model);
    }

    private static AvatarPartsInfo PartsOf(StaticBattleCharacter_PlayerData player) =>
        new(
            player.AvatarPartsId_Hair,
            player.AvatarPartsId_Face,
            player.AvatarPartsId_Upper,
            player.AvatarPartsId_Lower,
            player.AvatarPartsId_Accessory
        );

    private static bool IsFree(SceneObject? model) =>
        model.Exists() && model.Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter == null;

    // The resources have reported what is missing; the battle goes on without it.
    private static Action<SceneObject?> OrEmpty(Action<SceneObject> onCreated) =>
        model => onCreated(model ?? new SceneObject("Missing"));

    // Whoever gets the model next must not find the last character in it.
    private static SceneObject Cleared(SceneObject model)
    {
        model.Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter = null;
        foreach (var component in model.GetAllInChildren<Component>(true))
            if (component is BattleCharacterVoiceComponent or BattleSoundEffectComponent)
                component.Destroy();
        EnableRenderers(model, true);
        return model;
    }
}

/// <summary>Empty, silent objects that are there at once, for battles that nobody watches.</summary>
public sealed class EmptyModels : BattleModels
{
    public override void CreateDoll(int dollId, Action<SceneObject> onCreated) => onCreated(new SceneObject("Doll"));

    public override void CreateEnemy(int prefab, Action<SceneObject> onCreated) => onCreated(new SceneObject("Enemy"));

    public override void CreateAvatar(StaticBattleCharacter_PlayerData player, Action<SceneObject> onCreated) =>
        onCreated(new SceneObject("Avatar"));

    public override SceneObject CreateCameraman() => new("Cameraman");

    public override SceneObject? BorrowDoll(int dollId) => null;

    public override SceneObject? BorrowAvatar(StaticBattleCharacter_PlayerData player) => null;

    public override void AddVoice(SceneObject speaker, int actorId, CharacterId characterId) { }

    public override void AddSoundEffects(SceneObject model, int actorId, CharacterId characterId) { }

    public override void Destroy(SceneObject model) => model.Destroy();

    public override void DestroyAvatar(SceneObject model) => model.Destroy();
}
