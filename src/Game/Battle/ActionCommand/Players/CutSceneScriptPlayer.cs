namespace Vantrel.Battle.ActionCommand;

/// <summary>Plays the cut scene of an action.</summary>
public abstract class CutSceneScriptPlayer
{
    public Action? OnScriptCompletedCallback;

    public abstract void Play();
}
