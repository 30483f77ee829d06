using Vantrel.Media;
using Vantrel.Runtime.Audio;

namespace Vantrel.Battle.Gvg;

/// <summary>The cues of the announcer.</summary>
public enum EGvgAnnouncementVoiceName
{
    Prepare = 0,
    Begin = 1,
    Interval = 2,
    Result = 3,
}

/// <summary>The cues of the commentator.</summary>
public enum EGvgLiveVoiceName
{
    GvgBegin = 1,
    GvgEnd = 2,
    Countdown = 3,
    CoreAttack = 4,
    Break = 5,
    Shoot = 6,
    CloseResult = 8,
    ClearResult = 9,
}

/// <summary>The cues of a player's voice that the battle plays by itself.</summary>
public enum EPlayerVoiceName
{
    Battle_CoreLost = 7,
    Battle_Backward = 13,
    Battle_Forward = 14,
}

/// <summary>A voice of the stadium, which belongs to no character.</summary>
public abstract class GvgStadiumVoiceComponent(string actor) : BattleVoiceComponent
{
    protected override CuePlayer? CreateCriPlayer(out CueSheet? sheet)
    {
        sheet = null;
        return ServiceLocator.Get<SoundManager>()?.RegisterVoicePlayer(actor, 0, out sheet, VoiceType.Battle);
    }

    protected override void InternalFinalize() => ServiceLocator.Get<SoundManager>()?.UnregisterVoicePlayer(actor, 0);
}

/// <summary>The announcer.</summary>
public class GvgAnnouncementVoiceComponent() : GvgStadiumVoiceComponent("Announce");

/// <summary>The commentator.</summary>
public class GvgLiveVoiceComponent() : GvgStadiumVoiceComponent("Live");

/// <summary>A player's voice. Of twenty, only the local player is heard, and in a duel his opponent.</summary>
public class GvgPlayerVoiceComponent : BattleCharacterVoiceComponent
{
    public bool CanPlay =>
        GvgBattleManager.Instance is { } battle
        && (CharacterId == battle.LocalPlayerId.Id || battle.IsInDuel && CharacterId == DuelData.DuelTarget?._CharacterId.Id);

    public override Playback Play(string cueName) => CanPlay ? base.Play(cueName) : default;

    public override Playback Play(int cueId) => CanPlay ? base.Play(cueId) : default;
}
