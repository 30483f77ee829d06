using Vantrel.Cutscene;
using Vantrel.Media;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Menu;

/// <summary>Plays one scene of the show at a time. Its actors are in sight for just as long.</summary>
internal sealed class GachaScenePlayer(GachaResourcesManager resources)
{
    private const int EndSignal = 20;
    private const int SkipPointSignal = 21;

    private readonly List<SceneObject> mProps = [];

    private Process? mProcess;

    /// <param name="isHurried">The last scene was short, so another flash would come too soon.</param>
    public void Play(GachaScene scene, GachaPrize prize, int effectCode, bool isHurried, Action onEnd, Action onSkipPoint)
    {
        var scenes = Manager.Instance;
        var view = new GachaRole(Type_Camera, "Camera", Variant: isHurried && scene == GachaScene.Branch ? 1 : 0);
        var (scripts, roles) = GachaSceneTable.Of(scene, prize, effectCode);
        scenes.Reset();
        foreach (var role in roles.Append(new(Type_Controller, "Controller")).Append(view))
        {
            scenes.RegistScript(role.Id, $"Gacha/{scripts}_{role.Name}_{role.Variant:D2}");
            var actor = role.Actor == GachaSceneTable.DrawnDoll ? CallDoll(prize.Doll!.DollId, scene) : BringProp(role.Actor);
            if (actor != null)
                scenes.RegistDynamicTarget(role.Id, actor);
        }
        scenes.RegistDynamicTarget(Type_Camera, Camera.RequireMain().Object);

        mProcess = scenes.CreateProcess(Type_Controller, false);
        var camera = mProcess.FindThread(Type_Camera);
        camera?.RegistCallback(Type_Camera | EndSignal, _ => onEnd());
        camera?.RegistCallback(Type_Camera | SkipPointSignal, _ => onSkipPoint());
        mProcess.OnFinished += _ => onEnd(); // also if the camera's script forgets to say so
        scenes.RunAtOnce(mProcess);
    }

    public void Stop()
    {
        mProcess?.Stop();
        mProcess?.TickOnFinished(); // what it has made must be gone before the next picture
        mProcess = null;
        foreach (var prop in mProps.Where(prop => prop.Exists()))
            prop.SetActive(false);
        mProps.Clear();
        resources.DestroyResultDoll();
    }

    private SceneObject? BringProp(string? path)
    {
        if (path == null || resources.ShowObjects[path] is not { } prop)
            return null;
        prop.SetActive(true);
        mProps.Add(prop);
        return prop;
    }

    private SceneObject? CallDoll(int dollId, GachaScene scene)
    {
        var doll = resources.CreateResultDoll(dollId);
        if (scene == GachaScene.DollIntro && doll?.GetOrAdd<CommonVoiceComponent>() is { } voice)
        {
            voice.VoiceId = $"{dollId}";
            voice._Type = VoiceType.Common;
        }
        return doll;
    }
}
