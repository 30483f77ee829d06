namespace Vantrel.Cutscene;

/// <summary>Starts an effect that outlives its script. It goes only when the scene is stopped.</summary>
public sealed class PlayParticleEffect_Loop : ParticleCommand
{
    public static readonly string StaticName = "Battle/Play Particle Effect Loop";

    public override string Name => StaticName;
    public override bool IsInstantCommand => true;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (Template != null)
            thread.Process.RegisterNotExitObject(Start(thread, ResourceManager.Instance.CreateGameObject(Template)).Object);
    }
}
