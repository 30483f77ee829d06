/*
 * Stands for a team's core, a target whose health cannot change. It replaces the damage and
 * network components with ones that ignore what they are told, and asks for its model at once,
 * which may arrive later. Its position comes from a place in the field that is found by the team's
 * number.
 */
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>What a club defends. It takes shots, but never falls.</summary>
public class BattleCharacter_Core : BattleCharacter
{
    /// <summary>
    /// Equal team ids give 0 under ^, so the own team asks for model 0 whether its id is 0 or 1. If
    /// no model comes, an empty object takes its place, so that OnModelArrived has something to
    /// work on.
    /// </summary>
    public BattleCharacter_Core(StaticBattleCharacter_CoreData data)
        : base(data)
    {
        _CharacterId = (CharacterId)data._CharacterId;
        AddOrReplaceComponent(new Damageable_Core(this, data.StaticDamageableComponentData));
        AddOrReplaceComponent(new NetworkCharacterComponent_Private(this));

        // The own core is the blue one, whichever team that is.
        ResourceManager.Instance.CreateCoreAsync(
            TeamId ^ BattleManager.Instance.LocalPlayerId.TeamId,
            model => OnModelArrived(model ?? new SceneObject())
        );
    }

    public override string Name => "";
    public override CharacterId _CharacterId { get; }
    public override int GameObjectPrototypeId => -1;
    public override EForceType ForceType => EForceType.All;
    public override Vector3 SpawnPosition => GetParentTransform().Position;
    public override Quaternion SpawnRotation => GetParentTransform().Rotation;

    /// <summary>
    /// Team 1 looks for the hash of "Core1", so the field's places have to bear exactly these
    /// names. The spawn position and rotation are read through here each time, and need the field
    /// to be there.
    /// </summary>
    public Transform GetParentTransform() => GvgBattleManager.Instance.FieldPlace(HashCodeUtility.GetHashCode($"Core{TeamId}"));

    public void MoveToParent()
    {
        // The world position is not kept, and the local values are cleared after it, so the core
        // stands exactly on its place at scale one.
        Body.Transform.SetParent(GetParentTransform(), keepWorld: false);
        Body.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Body.Name = $"Core_{TeamId}";
    }

    // The model goes back to its pool, and must not be unloaded with the field.
    protected override void DestroyGameObject(SceneObject model)
    {
        // Taken off its place first, since as a child it would go with the field.
        model.Transform.SetParent(null);
        App.Scenes.Persist(model);
        base.DestroyGameObject(model);
    }

    private sealed class Damageable_Core(BattleCharacter core, StaticBattleComponentData_Damageable data)
        : DamageableComponent(core, data)
    {
        /// <summary>
        /// Hp always equals this, so adding anything to either overflows an int.
        /// </summary>
        public override int MaxHp => int.MaxValue;
        public override int Hp
        {
            get => MaxHp;
            // Damage that is written here is dropped, so shots leave no trace on the core.
            set { }
        }

        protected override void ProcessDead() { }

        protected override void ProcessRevive() { }
    }

    /// <summary>Its score stands with its team, so nothing of it changes here.</summary>
    private sealed class NetworkCharacterComponent_Private(BattleCharacter core) : NetworkCharacterComponent(core)
    {
        public override void InitializeDynamicData(float time, DynamicBattleCharacterData data) { }

        protected override void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data) { }
    }
}
