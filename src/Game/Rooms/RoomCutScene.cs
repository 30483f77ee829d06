using Vantrel.Cutscene;

namespace Vantrel.Rooms;

/// <summary>Puts the cut scenes of a room together. A pattern takes the role and the script's number.</summary>
public static class RoomCutScene
{
    /// <summary>Fetches a scene in the background, and with it the others of its bundle. Tells whether it has come.</summary>
    public static void Preload(string pattern, Action<bool> onLoaded) =>
        ResourceManager.Instance.LoadPrototypeAsync<SceneObject>(
            Manager.GetScriptPath(string.Format(pattern, CutSceneScriptId.Type_Controller.Role, 0)),
            script => onLoaded(script != null)
        );

    /// <param name="actors">They have the role AttackerOwner, in their order.</param>
    /// <param name="hasActorScript">Whether the first actor has a script in this scene.</param>
    /// <param name="cameraMan">Beside whom the camera's script may place it.</param>
    public static Process Create(
        string pattern,
        IEnumerable<SceneObject> actors,
        bool hasActorScript,
        bool hasCamera,
        SceneObject? cameraMan = null
    )
    {
        var scenes = Manager.Instance;
        scenes.Reset();
        AddScript(CutSceneScriptId.Type_Controller);
        if (hasActorScript)
            AddScript(CutSceneScriptId.Type_AttackerOwner);
        foreach (var (index, actor) in actors.Index())
            scenes.RegistDynamicTarget(CutSceneScriptId.Type_AttackerOwner | index, actor);
        if (hasCamera)
        {
            AddScript(CutSceneScriptId.Type_Camera);
            scenes.RegistDynamicTarget(CutSceneScriptId.Type_Camera, FreeRunCamera.MainCamera.Object);
        }
        if (cameraMan != null)
            scenes.RegistDynamicTarget(CutSceneScriptId.Type_CameraMan, cameraMan);
        return scenes.CreateProcess(CutSceneScriptId.Type_Controller, isRecoverState: false);

        void AddScript(CutSceneScriptId role) => scenes.RegistScript(role, string.Format(pattern, role.Role, 0));
    }

    /// <summary>A scene in which each role has one actor and a script.</summary>
    public static Process Create(string pattern, params ReadOnlySpan<Role> cast)
    {
        var scenes = Manager.Instance;
        scenes.Reset();
        scenes.RegistScript(CutSceneScriptId.Type_Controller, string.Format(pattern, CutSceneScriptId.Type_Controller.Role, 0));
        foreach (var (id, actor, number) in cast)
        {
            scenes.RegistScript(id, string.Format(pattern, id.Role, number));
            scenes.RegistDynamicTarget(id, actor);
        }
        return scenes.CreateProcess(CutSceneScriptId.Type_Controller, isRecoverState: false);
    }

    /// <summary>Plays a scene and tells of its end, unless the action that this returns has cut it short.</summary>
    public static Action Play(Process process, Action onFinished)
    {
        bool isOver = false;
        process.OnFinished += _ =>
        {
            if (isOver)
                return;
            isOver = true;
            onFinished();
        };
        Manager.Instance.RunAtOnce(process);
        return () =>
        {
            if (!isOver)
                process.Stop();
            isOver = true;
        };
    }

    /// <param name="Number">Which of the role's scripts is played.</param>
    public readonly record struct Role(CutSceneScriptId Id, SceneObject Actor, int Number = 0)
    {
        public static Role Camera => new(CutSceneScriptId.Type_Camera, FreeRunCamera.MainCamera.Object);
    }
}
