using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Plays a sound effect.</summary>
public sealed class Sound_PlaySe : InstantCommand
{
    public static readonly string StaticName = "Sound/Play SE";

    [Authored] private int mId;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) => ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(mId, 0);
}
