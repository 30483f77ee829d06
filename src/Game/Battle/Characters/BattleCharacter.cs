using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>One participant of a battle: its model in the scene, its static data and the components that make it act.</summary>
public abstract partial class BattleCharacter : IDisposable
{
    /// <summary>What the kinds of enemies are called, in the order of <see cref="EEthnicType"/>.</summary>
    public static readonly string[] EthnicTypeName = ["幻獣", "無機物", "動物", "魚類", "物語", "ピノ", "座長", "ノーツ"];

    /// <summary>Raised once the model is there; the battle then knows the character by its id.</summary>
    public Action<BattleCharacter>? OnInitializedCallback;
    public Action<BattleCharacter>? OnDisposedCallback;
    private bool mIsInitialized;
    private bool mIsDisposed;

    protected BattleCharacter(StaticBattleCharacterData? staticData)
    {
        StaticCharacterData = staticData;
        PreloadCutSceneScripts();
    }

    public StaticBattleCharacterData? StaticCharacterData { get; }

    public abstract string Name { get; }
    public abstract CharacterId _CharacterId { get; }

    /// <summary>The id of the model's template; -1 without one.</summary>
    public abstract int GameObjectPrototypeId { get; }
    public abstract EForceType ForceType { get; }
    public virtual EGenderType GenderType => EGenderType.None;
    public virtual Vector3 SpawnPosition => Vector3.Zero;
    public virtual Quaternion SpawnRotation => Quaternion.Identity;
    public int TeamId => _CharacterId.TeamId;

    /// <summary>The player that a doll belongs to.</summary>
    public BattleCharacter? Owner { get; set; }
    public BattleCharacter OwnerOrSelf => Owner ?? this;
    public BattleCharacter? OwnerOrNull => Owner;

    /// <summary>A player's dolls.</summary>
    public List<BattleCharacter> SlaveList { get; } = [];

    public virtual bool IsInitialized
    {
        get => mIsInitialized;
        set
        {
            mIsInitialized = value;
            CheckInitialized();
        }
    }

    public void CheckInitialized()
    {
        if (IsInitialized)
            OnInitializedCallback?.Invoke(this);
    }

    public virtual void Dispose()
    {
        mIsDisposed = true;
        if (gameObject.Exists())
        {
            SetVisible(true);
            DestroyGameObject(gameObject);
        }
        DestroyComponent();
        OnDisposedCallback?.Invoke(this);
        GC.SuppressFinalize(this);
    }

    protected virtual void PreloadCutSceneScripts() { }
}
