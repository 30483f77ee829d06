using System.Collections;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A user's avatar, who commands a team of dolls.</summary>
public abstract class BattleCharacter_Player : BattleCharacter
{
    private bool mIsGameObjectOwner;

    protected BattleCharacter_Player(StaticBattleCharacterData staticData, bool isGameObjectOwner)
        : base(staticData)
    {
        mIsGameObjectOwner = isGameObjectOwner;
        StaticPlayerData =
            staticData as StaticBattleCharacter_PlayerData
            ?? throw new InvalidDataException("A player needs the record of a player.");
        Name = StaticPlayerData.Name;
    }

    public StaticBattleCharacter_PlayerData StaticPlayerData { get; }

    public override string Name { get; }
    public override CharacterId _CharacterId => (CharacterId)StaticPlayerData._CharacterId;
    public override int GameObjectPrototypeId => -1;
    public override EForceType ForceType => (EForceType)StaticPlayerData.ForceType;

    /// <summary>Asks for an avatar of the player's parts; call it once the player has its components.</summary>
    protected void LoadModel() => Models.CreateAvatar(StaticPlayerData, OnModelArrived);

    // The player counts as initialised only when all of its dolls have been made.
    protected override void OnInitialize()
    {
        MoveToSpawnPoint();
        VantrelAsyncUtility.RunAsyncTask_Coroutine(Initialize_Minions());
    }

    protected override void DestroyGameObject(SceneObject model)
    {
        if (mIsGameObjectOwner)
            Models.DestroyAvatar(model);
        else
            Models.Keep(model);
        mIsGameObjectOwner = false;
    }

    private IEnumerator Initialize_Minions()
    {
        var battle = BattleManager.Instance;
        yield return null;
        for (int i = 0; i < StaticPlayerData._DollDataListCount && battle == BattleManager.Instance; i++)
        {
            if (battle.CreateBattleCharacter<BattleCharacter_Doll>(StaticPlayerData.Get_DollData(i), this) is { } doll)
                SlaveList.Add(doll);
            yield return null;
        }
        // A battle that ended meanwhile has not heard of the player yet.
        if (battle == BattleManager.Instance)
            base.OnInitialize();
        else
            Dispose();
    }
}
