/*
 * Builds a club member's battle character and brings it to readiness in stages. The constructor
 * attaches the components, some of them depending on whether he is the local player, and then
 * loads a model or takes the borrowed one. OnInitialize fits the model with animation, sound and
 * voice and starts DrawPortrait, a coroutine that waits for the animator and then adds the AI and
 * the portrait. OnPortraitDrawn sets the flag that IsInitialized needs, so whoever waits for this
 * player waits for that whole path.
 */
using System.Collections;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The avatar of a club's member, whether a person plays it or the server.</summary>
public partial class BattleCharacter_Player_Gvg : BattleCharacter_Player
{
    private const int SoundEffectActorId = 9001;
    /// <summary>
    /// The voices run from here to LastVoice, both included; OnInitialize forces other ids into
    /// this range.
    /// </summary>
    private const int FirstVoice = 3001;
    private const int LastVoice = 3020;

    /// <summary>
    /// The battle he was built for. Comparing it with BattleManager.Instance tells the delayed
    /// steps whether that battle is still the current one.
    /// </summary>
    private readonly GvgBattleManager mBattle = GvgBattleManager.Instance;
    /// <summary>
    /// Refreshed only when SpawnPosition is read while he stands in front; before the first such
    /// read it is the zero vector.
    /// </summary>
    private Vector3 mSpawnPoisition;
    private bool mIsPlayer3dThumbSpriteComponentInitialized;

    /// <param name="borrowed">An avatar that outlives the battle; without one the player builds his own.</param>
    public BattleCharacter_Player_Gvg(StaticBattleCharacter_Player_GvgData data, SceneObject? borrowed)
        : base(data, borrowed == null)
    {
        // Must be set before the components are added, since AddLocalComponents and
        // AddOthersComponents read their status data from it.
        StaticPlayerGvgData = data;
        AccountId = data.AccountId;
        AddOrReplaceComponent(new FormationComponent_Private(this));
        AddOrReplaceComponent(new BasicInformationComponent_Player(this));
        AddOrReplaceComponent(new NetworkCharacterComponent_Private(this));
        AddOrReplaceComponent(new ScoreComponent(this));
        AddOrReplaceComponent(new NormalAttackTriggerComponent_Gvg(this));
        AddOrReplaceComponent(new TacticsComponent(this, data.StaticTacticsComponentData));
        AddOrReplaceComponent(new GvgPlayerTypeComponent(this, (EGvgPlayerType)data.CharacterType));
        AddOrReplaceComponent(new PlayerChainComponent(this));
        AddOrReplaceComponent(new ActionComponent(this));
        AddOrReplaceComponent(new DamageableComponent_Private(this));
        AddOrReplaceComponent(new CharacterEnableComponent_Private(this));
        // Compares his id with the battle's LocalPlayerId, which therefore has to be known before
        // any player is built.
        if (this.IsLocalPlayer())
            AddLocalComponents();
        else
            AddOthersComponents();
        if (borrowed == null)
            LoadModel();
        else
            gameObject = borrowed;
    }

    public StaticBattleCharacter_Player_GvgData StaticPlayerGvgData { get; }
    public string AccountId { get; }
    public long Guid => StaticPlayerGvgData.Guid;
    public int MaxBp => StaticPlayerGvgData.MaxBp;
    public int MaxTp => StaticPlayerGvgData.MaxTp;

    /// <summary>Not before his portrait has been drawn.</summary>
    public override bool IsInitialized => base.IsInitialized && mIsPlayer3dThumbSpriteComponentInitialized;

    /// <summary>For one in the back row, where he last stood in front.</summary>
    public override Vector3 SpawnPosition
    {
        get
        {
            if (this.IsForward())
                mSpawnPoisition = mBattle.Places.GetSpawnPosition(_CharacterId, Place, 0);
            return mSpawnPoisition;
        }
    }

    /// <summary>
    /// Follows his present row, unlike SpawnPosition, which keeps the last place in front.
    /// </summary>
    public override Quaternion SpawnRotation => mBattle.Places.GetSpawnRotation(_CharacterId, Place, 0);

    private FormationId Place => GetComponent<FormationComponent>()._FormationId;

    public override string ToString() => $"{_CharacterId}-Name : {Name}\n{string.Concat(SlaveList.Select(doll => $"  {doll}"))}";

    protected override void OnInitialize()
    {
        base.OnInitialize();
        var model = Body;
        model.GetOrAdd<CharacterAnimatorController>();
        // An id outside the range takes the nearest end: 2999 becomes 3001 and 3050 becomes 3020.
        int voice = Math.Clamp(StaticPlayerData.AvatarPartsId_Voice, FirstVoice, LastVoice);
        Models.AddSoundEffects(model, SoundEffectActorId, _CharacterId);
        model.Add(new GvgPlayerVoiceComponent { ActorId = voice, CharacterId = _CharacterId.Id });
        // The portrait needs several frames, so it runs as a coroutine and initialization is
        // completed later by OnPortraitDrawn.
        VantrelAsyncUtility.RunAsyncTask_Coroutine(DrawPortrait());
    }

    /// <summary>
    /// The controller is destroyed while its model still exists. It may be missing, because
    /// OnInitialize is what adds it.
    /// </summary>
    protected override void DestroyGameObject(SceneObject model)
    {
        model.Get<CharacterAnimatorController>()?.Destroy();
        base.DestroyGameObject(model);
    }

    /// <summary>
    /// ModelAlphaDisplayComponent on the other players reads the attacking target component added
    /// here, so the local player must keep it.
    /// </summary>
    private void AddLocalComponents()
    {
        AddOrReplaceComponent(new GvgLocalPlayerAttackingTargetComponent(this));
        AddOrReplaceComponent(new GvgDollSelectionComponent(this));
        AddOrReplaceComponent(new GvgPlayerDriveComponent(this));
        AddOrReplaceComponent(new GvgLocalPlayerTargetComponent(this));
        AddOrReplaceComponent(new GvgLocalPlayerComponent(this));
        AddOrReplaceComponent(new GvgLocalPlayerStatusComponent(this, StaticPlayerGvgData.StaticStatusComponentData));
        AddOrReplaceComponent(new CutSceneProcessComponent(this));
    }

    /// <summary>
    /// The others choose a new opponent by themselves when they lose one. They also fade near the
    /// camera, which the local player's own model does not.
    /// </summary>
    private void AddOthersComponents()
    {
        AddOrReplaceComponent(new TargetComponent_GvgPlayer(this));
        AddOrReplaceComponent(new GvgPlayerStatusComponent(this, StaticPlayerGvgData.StaticStatusComponentData));
        AddOrReplaceComponent(new ModelAlphaDisplayComponent(this));
    }

    private IEnumerator DrawPortrait()
    {
        // Asks base.IsInitialized, because the override also needs the portrait and this loop
        // would then wait for itself. An animator without a controller holds it up; a missing
        // animator does not.
        while (mBattle == BattleManager.Instance && (!base.IsInitialized || _Animator is { Controller: null }))
            yield return null;
        // The loop also ends when the battle has been replaced. Nothing may be registered then, as
        // the AI would join the services of another battle.
        if (mBattle != BattleManager.Instance)
            yield break;
        // Added only now that the wait for the animator's controller is over.
        AddOrReplaceComponent(new AnimatorComponent(this));
        ServiceLocator.Require<AiManager>().RegisterAi(new BattleCharacterAi_Player_Gvg(this));
        AddOrReplaceComponent(new Player3dThumbSpriteComponent(this, OnPortraitDrawn));
    }

    private void OnPortraitDrawn()
    {
        // Set before the check, since IsInitialized stays false without it. The check itself is
        // skipped if the battle changed while the portrait was being drawn.
        mIsPlayer3dThumbSpriteComponentInitialized = true;
        if (mBattle == BattleManager.Instance)
            CheckInitialized();
    }
}
