namespace Vantrel.Cutscene;

/// <summary>A point of an actor: the actor and the key of one of its special bones.</summary>
[Authored]
public struct DynamicObjectIdWithChildKey
{
    [Authored]
    public CutSceneScriptId TargetId;

    [Authored]
    public int ChildKey;
}
