using Vantrel.Battle.Quest.Gui;

namespace Vantrel.Cutscene;

/// <summary>Starts the banner of the wave that begins.</summary>
public sealed class PlayWaveStartCutin : InstantCommand
{
    public static readonly string StaticName = "Battle/Play Wave Start Cutin";

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) => WaveStartCutinPlayer.Play();
}
