namespace Vantrel.Cutscene;

/// <summary>Puts one thing back as it was before a cut scene. It runs only while its target exists.</summary>
public abstract class FinalizeCommandBase(SceneObject target)
{
    private readonly SceneObject mTarget = target;

    public SceneObject Target => mTarget;

    public abstract void Excecute();
}
