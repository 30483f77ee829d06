namespace Vantrel.Adventure;

/// <summary>The manager of a story's cut scene, which is ready once its scripts run.</summary>
public sealed class AdventureCutSceneManager : VantrelSceneManager
{
    private bool mIsLoadingFinished;

    public void SetIsLoadingFinished(bool isFinished) => mIsLoadingFinished = isFinished;

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => mIsLoadingFinished;

    public override bool IsUnloadingFinished() => true;

    // It is a guest: camera, resource category and spacers stay those of the player's scene, which may be a battle.
    protected override void Wake() { }

    protected override void Start() { }
}
