/*
 * Asks the sound manager for the authored music id at each execution, and does nothing when there
 * is no such manager.
 */
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Changes the music.</summary>
public sealed class Sound_PlayBgm : InstantCommand
{
    public static readonly string StaticName = "Sound/Play BGM";

    [Authored]
    private int mId;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        ServiceLocator.Get<SoundManager>()?.PlayMusic(mId);
}
