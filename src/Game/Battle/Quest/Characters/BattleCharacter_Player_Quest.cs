/*
 * Sets up the player's avatar for a quest battle and gives him his aim, his chain count and his
 * drives. The constructor registers what works without a body, and OnInitialize adds the animator,
 * cutscene, drive and skill components with the sounds. Skills go out through QuestCommands, chain
 * counts through BattleEvents. The target component picks a new enemy when the old one is lost.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The player's avatar in a quest battle.</summary>
public class BattleCharacter_Player_Quest : BattleCharacter_Player
{
    /// <summary>
    /// Shared by all avatars, while a doll passes her own prototype id for her sound effects.
    /// </summary>
    private const int SoundEffectActorId = 9001;

    /// <param name="borrowed">An avatar that outlives the battle; without one the player builds his own.</param>
    public BattleCharacter_Player_Quest(StaticBattleCharacter_PlayerData data, SceneObject? borrowed = null)
        : base(data, borrowed == null)
    {
        AddOrReplaceComponent(new ChainComponent_Private(this));
        AddOrReplaceComponent(new TargetComponent_QuestPlayer(this));
        AddOrReplaceComponent(new NormalAttackTriggerComponent_Player(this));
        // LocalPlayerId must be known before the players are built, since it is compared only
        // here.
        if (BattleManager.Instance.LocalPlayerId == _CharacterId)
            AddOrReplaceComponent(new LocalPlayerComponent_Quest(this));
        if (borrowed == null)
            LoadModel();
        else
            gameObject = borrowed;
    }

    public override Vector3 SpawnPosition => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, FormationId.None).Position;
    public override Quaternion SpawnRotation =>
        QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, FormationId.None).Rotation;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        AddOrReplaceComponent(new AnimatorComponent(this) { _Animator = Body.GetInChildren<Animator>() });
        // The drive component below fetches this one whenever it stops the prepare scene.
        AddOrReplaceComponent(new CutSceneProcessComponent(this));
        // Dolls look this component up when they are initialised, so the player has to come first.
        AddOrReplaceComponent(new PlayerDriveComponent_Quest(this));
        AddOrReplaceComponent(new SkillComponent_Private(this, StaticPlayerData.StaticPlayerSkillComponentData));
        Models.AddVoice(Body, StaticPlayerData.AvatarPartsId_Voice, _CharacterId);
        Models.AddSoundEffects(Body, SoundEffectActorId, _CharacterId);
    }

    private sealed class ChainComponent_Private(BattleCharacter character) : PlayerChainComponent(character)
    {
        public override int ChainCount
        {
            set
            {
                base.ChainCount = value;
                // Reads the count back after the base has stored it, and posts on every write,
                // even of the same value.
                BattleEvents.Post(new Event_ChainCountChanged(ChainCount));
            }
        }
    }

    private sealed class SkillComponent_Private(BattleCharacter character, StaticBattleComponentData_PlayerSkill data)
        : PlayerSkillComponent(character, data)
    {
        protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue)
        {
            base.OnTriggered(target, index, randomValue);
            QuestCommands.PlayerSkill(_BattleCharacter, target, (Skill_Player)GetSkill(index), randomValue);
        }
    }
}

/// <summary>The enemy that the player aims at: the first that stands, until he chooses another.</summary>
public class TargetComponent_QuestPlayer(BattleCharacter character) : TargetComponent(character)
{
    /// <summary>When no enemy stands any more, the target stays what it was.</summary>
    public BattleCharacter? RollTarget()
    {
        if (!IsTargetLost)
            return UncheckedTarget;
        // Flipping the lowest bit gives the other team: 0 becomes 1 and 1 becomes 0.
        var enemies = BattleManager.Instance.RequireTeam(_BattleCharacter.TeamId ^ 1).CharacterList;
        // With no target so far and nobody standing, the last enemy is taken; an empty team gives
        // null.
        return enemies.Find(QuestBattleManager.IsStanding) ?? UncheckedTarget ?? enemies.LastOrDefault();
    }

    protected override void OnLostTarget() => Target = RollTarget();
}

/// <summary>Marks the player of this device.</summary>
public class LocalPlayerComponent_Quest(BattleCharacter character) : LocalPlayerComponent(character)
{
    /// <summary>
    /// Also true for a player without dolls, as TrueForAll holds for an empty list.
    /// </summary>
    public bool IsDead => _BattleCharacter.SlaveList.TrueForAll(doll => doll.GetComponent<DamageableComponent>().IsDead);
}
