/*
 * Registers a character's voice with the sound manager and, before each line, hands over its
 * health and, for a doll, its friendship and awakening. The base class calls the hooks: creation
 * and setup in Start, parameters in Play, unregistering in OnDestroy.
 */
using Vantrel.Media;
using Vantrel.Runtime.Audio;

namespace Vantrel.Battle;

/// <summary>Lets a battle character speak; it sounds as it feels.</summary>
public class BattleCharacterVoiceComponent : BattleVoiceComponent
{
    private const int LocalPlayerPriority = 50;

    public int ActorId { get; set; }
    public int CharacterId { get; set; }

    protected override CuePlayer? CreateCriPlayer(out CueSheet? sheet)
    {
        sheet = null;
        return ServiceLocator.Get<SoundManager>()?.RegisterVoicePlayer(ActorId, CharacterId, out sheet);
    }

    protected override void InternalInitialize()
    {
        if (CharacterId == BattleManager.Instance?.LocalPlayerId.Id)
            CriPlayer?.Priority = LocalPlayerPriority;
    }

    protected override void InternalFinalize() => ServiceLocator.Get<SoundManager>()?.UnregisterVoicePlayer(ActorId, CharacterId);

    protected override void FlushSoundEngineParameter()
    {
        if (Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter is not { } character)
            return;
        var sounds = ServiceLocator.Require<SoundManager>();
        sounds.UpdateParameter("HpPercentage", Condition(character.GetComponent<DamageableComponent>()));
        // A friendship level of 5 is clamped to 3, so with FinalAwakened at 1 the value is 0.3 +
        // 0.5 = 0.8.
        if (character is BattleCharacter_Doll doll)
            sounds.UpdateParameter("DollStatus", Math.Clamp(doll.FriendShipLevel, 1, 3) * 0.1f + doll.FinalAwakened * 0.5f);
    }

    /// <summary>
    /// With a MaxHp of 1000, an Hp of 199 gives 0.2 and one of 300 gives 0.7.
    /// </summary>
    private static float Condition(DamageableComponent damageable) =>
        damageable.IsDead ? 0
        : damageable.Hp < 0.2f * damageable.MaxHp ? 0.2f
        : 0.7f;
}
