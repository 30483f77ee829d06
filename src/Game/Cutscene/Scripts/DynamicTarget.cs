namespace Vantrel.Cutscene;

/// <summary>Makes its object an actor of the cut scenes that start after it.</summary>
public sealed class DynamicTarget : Component
{
    [Authored]
    private CutSceneScriptId mDynamicTargetId;

    public CutSceneScriptId ID => mDynamicTargetId;

    protected override void Wake()
    {
        if (!ID.IsSelf && !ID.IsHashObjectId)
            Manager.Instance?.RegistDynamicTarget(ID, Object);
    }
}
