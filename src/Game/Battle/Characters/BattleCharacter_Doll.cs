/*
 * Builds a doll from its static record and decides what becomes of its model. A subclass calls
 * LoadModel, the model arrives through OnModelArrived, and OnInitialize then places it at the
 * spawn point. When the doll is disposed, ownership decides whether the model is destroyed or
 * kept.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A doll that fights for its player.</summary>
public abstract class BattleCharacter_Doll : BattleCharacter
{
    private readonly bool mIsGameObjectOwner;

    /// <param name="isGameObjectOwner">False when the model outlives the battle.</param>
    protected BattleCharacter_Doll(StaticBattleCharacterData staticData, BattleCharacter? owner, bool isGameObjectOwner)
        : base(staticData)
    {
        Owner = owner;
        mIsGameObjectOwner = isGameObjectOwner;
        // A record of another kind stops construction here. The base constructor has already
        // called PreloadCutSceneScripts, so an override of that cannot use the doll's data yet.
        StaticDollData =
            staticData as StaticBattleCharacter_DollData ?? throw new InvalidDataException("A doll needs the record of a doll.");
        MasterData = StaticDollData._MasterData;
        Name = MasterData.DollName;
        ForceType = (EForceType)MasterData.ForceType;
        GenderType = (EGenderType)MasterData.Sex;
    }

    public StaticBattleCharacter_DollData StaticDollData { get; }
    public DollMasterData MasterData { get; }

    public override string Name { get; }
    public override EForceType ForceType { get; }
    public override EGenderType GenderType { get; }
    public override CharacterId _CharacterId => (CharacterId)StaticDollData._CharacterId;
    public override int GameObjectPrototypeId => StaticDollData.DollId;
    public int Rarity => StaticDollData.Rarity;
    public int BuddyCutinId => StaticDollData.BuddyCutinId;
    public int FriendShipLevel => StaticDollData.FriendShipLevel;
    public int FinalAwakened => StaticDollData.FinalAwakened;
    public ERoleType RoleType => (ERoleType)MasterData.DollType;
    public EWeaponType WeaponType => (EWeaponType)MasterData.WeaponType;

    /// <summary>Asks for the doll's own model; call it once the doll has its components, which wait for the model.</summary>
    protected void LoadModel() => Models.CreateDoll(GameObjectPrototypeId, OnModelArrived);

    protected override void OnInitialize()
    {
        // This raises OnInitializedCallback once IsInitialized is true, so its listeners run
        // before the model is moved to the spawn point.
        base.OnInitialize();
        MoveToSpawnPoint();
    }

    protected override void DestroyGameObject(SceneObject model)
    {
        // Also reached when a model arrives after the doll was disposed. Keep hides and detaches a
        // model that is not owned, and clears its link to this character.
        if (mIsGameObjectOwner)
            base.DestroyGameObject(model);
        else
            Models.Keep(model);
    }
}
