/*
 * Commands that make the actor of a cut scene heard, through the sound or voice component on its
 * object. A missing actor or component leaves the command silent.
 */
using Vantrel.Battle;
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Plays one of the actor's own battle sounds.</summary>
public sealed class Sound_PlayBattleSoundEffect : InstantCommand
{
    public static readonly string StaticName = "Sound/Play Battle Sound Effect";

    [Authored]
    private int mSfxId;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        data.TargetObject?.Get<BattleSoundEffectComponent>()?.Play(mSfxId);
}

/// <summary>Lets a point speak, or else the actor.</summary>
public sealed class Sound_PlayVoice : InstantCommand
{
    public static readonly string StaticName = "Sound/Play Voice";

    [Authored]
    private int mVoiceId;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        var speaker = data.TargetObject;
        // The chosen point goes first. If it is not found, or has no voice component, the actor
        // speaks instead.
        var voice =
            FindChildObject(thread, mParentIdWithChildKey)?.Object.Get<VoiceComponent>() ?? speaker?.Get<VoiceComponent>();
        // Complains only when there is an actor but no voice was found; a missing actor is
        // accepted.
        GDebug.Assert(voice != null || speaker == null, $"{speaker?.Name} has no voice to say {mVoiceId} with.");
        voice?.Play(mVoiceId);
    }
}
