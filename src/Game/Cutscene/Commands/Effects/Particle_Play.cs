/*
 * Ties a clone of the particle template to the span of the command, from OnBegin to OnEnd.
 */
namespace Vantrel.Cutscene;

/// <summary>Shows a particle effect for as long as the command lasts.</summary>
public class Particle_Play : ParticleCommand
{
    public static readonly string StaticName = "Particle/Play";

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        // Without a template nothing is shown, yet the command still runs for its full duration.
        if (Template == null)
            return;
        data.Particle = Start(thread, Template.Clone());
        thread.Process.RegistFinalizeCommand(new FinalizeCommand_Destroy(data.Particle.Object));
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        // The process also holds a finalize command for this object, so it may already be gone.
        if (data.Particle.Exists())
            data.Particle.Object.Destroy();
        data.Particle = null;
    }
}
