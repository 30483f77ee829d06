using Vantrel.Common;
using Vantrel.Cutscene;

namespace Menu;

/// <summary>A script of a cut scene, the id under which it plays and the name of the object that it moves.</summary>
public sealed record MallCutSceneModel(string scriptPath, CutSceneScriptId id, string? objectPath = null);

/// <summary>One of the mall's cut scenes. Its owners are seen only while it plays, and the back key rests meanwhile.</summary>
/// <param name="end">Where the camera is put when the scene cannot be played.</param>
/// <param name="mallCutSceneModelList">The first entry starts the others.</param>
public sealed class MallCutScene(
    MallCutSceneManager set,
    CameraPose end,
    Action? prepare,
    MallCutSceneModel[] mallCutSceneModelList
)
{
    private Process? mProcess;
    private Action? mOnFinished;
    private bool mOwnersStay;

    private static SpecialKeyManager.KeyEventHandler BackKey => ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey;

    public void SetCallBack(Action? onFinished) => mOnFinished = onFinished;

    public void PlayCutScene(Action onFinished)
    {
        SetCallBack(onFinished);
        prepare?.Invoke();
        ShowOwners(true);
        BackKey.EnablePressedCallback = false;
        mProcess ??= CreateProsess();
        if (mProcess != null && Manager.Instance.Processes.Contains(Manager.Instance.RunProcess(mProcess)))
            return;
        end.Take();
        Finish();
    }

    /// <summary>Plays it with the footer out of the picture.</summary>
    /// <param name="ownersStay">They wait until <see cref="ShowOwners"/> sends them away.</param>
    public void PlayWithoutFooter(Action onFinished, bool ownersStay = false)
    {
        mOwnersStay = ownersStay;
        var spacers = ServiceLocator.Get<SpacerManager>();
        spacers?._SpacerType = SpacerType.None;
        Bars.Footer.PlayAnimamationClose();
        PlayCutScene(() =>
        {
            spacers?._SpacerType = SpacerType.FooterOnly;
            Bars.Footer.PlayAnimamationOpen();
            onFinished();
        });
    }

    public void ShowOwners(bool isShown)
    {
        foreach (var entry in mallCutSceneModelList)
            if (entry.objectPath is { } owner and not MallCutSceneManager.MainCamera)
                set.GetCutSceneModel(owner).SetActive(isShown);
    }

    private Process? CreateProsess()
    {
        var scenes = Manager.Instance;
        scenes.Reset();
        foreach (var (scriptPath, id, objectPath) in mallCutSceneModelList)
        {
            scenes.RegistScript(id, scriptPath);
            if (scenes.GetScript(id) == null)
                return null;
            if (objectPath != null)
                scenes.RegistDynamicTarget(id, set.GetCutSceneModel(objectPath));
        }
        var created = scenes.CreateProcess(mallCutSceneModelList[0].id, isRecoverState: false);
        created.OnFinished += _ => Finish();
        return created;
    }

    private void Finish()
    {
        if (mOnFinished == null)
            return;
        ShowOwners(mOwnersStay);
        // Before the action, which may start the next cut scene.
        BackKey.EnablePressedCallback = true;
        mOnFinished();
    }
}
