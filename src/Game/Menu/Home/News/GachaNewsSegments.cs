/*
 * Plays the news show in segments: number 0 brings the presenter on, number 1 shows an entry and
 * number 2 takes the presenter off. StartCutScene keeps the callback and calls Begin, and Play
 * then registers scripts and targets and runs them as a process. The script's end, the camera's
 * signal and a tap all lead through OnSkip to Finish, which stops the segment and calls back. Stop
 * by itself ends a segment without the callback. The segments share one set of materials, so each
 * has to switch on what it needs.
 */
using Vantrel.Assets;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Menu;

/// <summary>A stretch of the news show. Whether its script, its camera's signal or a tap ends it, it ends once.</summary>
public abstract class GachaNewsSegment(CutSceneGachaNewMaterials materials, int number)
{
    private const int EndSignal = 20;
    private const int Entry = 1;

    private Process? mProcess;
    private Action? mOnFinishedEvent;

    /// <summary>
    /// Nine paths: a controller, a camera and an actor script for each of the numbers 0 to 2. A
    /// segment with a new number needs the range widened.
    /// </summary>
    public static string[] Scripts { get; } = [.. Enumerable.Range(0, 3).SelectMany(Cast).Select(part => part.Script)];

    protected CutSceneGachaNewMaterials Materials => materials;
    protected bool IsOver { get; private set; }

    public void StartCutScene(Action onFinished)
    {
        mOnFinishedEvent = onFinished;
        Begin();
    }

    /// <summary>
    /// Finish waits for the timer, since the caller may be a callback of the very process that Stop
    /// halts. Several calls can queue up before the tick, and Finish lets only the first through.
    /// </summary>
    public void OnSkip() => ServiceLocator.Require<TimerManager>().RegisterOneTick(Finish);

    /// <summary>Ends it without going on.</summary>
    public virtual void Stop()
    {
        // Set before the process is stopped, so that a finish reported by the stopping itself
        // finds the segment over.
        IsOver = true;
        mProcess?.Stop();
    }

    /// <summary>
    /// Angles left out mean zero, which also clears a rotation that an earlier segment gave the
    /// same shared object.
    /// </summary>
    protected static void Place(SceneObject effect, Vector3 position, Vector3 angles = default)
    {
        effect.Transform.LocalPosition = position;
        effect.Transform.LocalEulerAngles = angles;
        effect.SetActive(true);
    }

    protected abstract void Begin();

    /// <summary>
    /// Call this before Place: it switches the shared materials off first, and effects placed
    /// earlier would vanish with them.
    /// </summary>
    protected void Play(SceneObject actor)
    {
        var scenes = Manager.Instance;
        // The last segment's things have stayed until now, or the stage would be empty while a picture comes.
        materials.SetActiveAll(false);
        actor.SetActive(true);
        scenes.Reset();
        foreach (var (role, script) in Cast(number))
            scenes.RegistScript(role, script);
        // The role has to be the one that Cast gives the actor's script: AttackerOwner for number
        // 1, Attacker for 0 and 2.
        scenes.RegistDynamicTarget(number == Entry ? Type_AttackerOwner : Type_Attacker, actor);
        scenes.RegistDynamicTarget(Type_Camera, materials.CutSceneCameraObject);
        mProcess = scenes.CreateProcess(Type_Controller, false);
        // Without a camera thread no signal is heard, and the segment still ends with its script
        // or a tap.
        mProcess.FindThread(Type_Camera)?.RegistCallback(Type_Camera | EndSignal, _ => OnSkip());
        mProcess.OnFinished += _ => OnSkip();
        scenes.RunAtOnce(mProcess);
        // An animator begins with the next frame, and this one would show the presenter at rest.
        actor.GetInChildren<Animator>()?.Step(0);
    }

    private static (CutSceneScriptId Role, string Script)[] Cast(int number)
    {
        // Four digits with leading zeros: number 1 and role Camera give
        // "Gacha/GachaNews_0001_Camera_00".
        string Script(string role) => $"Gacha/GachaNews_{number:D4}_{role}_00";
        var actor = number == Entry ? (Type_AttackerOwner, Script("AttackerOwner")) : (Type_Attacker, Script("Attacker"));
        return [(Type_Controller, Script("Controller")), (Type_Camera, Script("Camera")), actor];
    }

    private void Finish()
    {
        // A tap and the script's end may both have queued this, or Stop may have come first. The
        // callback must not run then, or the show would move on twice.
        if (IsOver)
            return;
        Stop();
        mOnFinishedEvent?.Invoke();
    }
}

/// <summary>The presenter comes on.</summary>
public class CutSceneGachaNewsBegin(CutSceneGachaNewMaterials materials) : GachaNewsSegment(materials, 0)
{
    protected override void Begin() => Play(Materials.CosmoModel);
}

/// <summary>One doll's card or one film, with the panel that describes it.</summary>
public class CutSceneGachaNewsProgress(CutSceneGachaNewMaterials materials, GachaNewsInfoBase entry)
    : GachaNewsSegment(materials, 1)
{
    private GachaNewsDetailView? mPanel;
    private SceneObject? mBoard;
    private Sprite? mPicture;

    /// <summary>
    /// Whatever is not a doll is treated as a film from here on.
    /// </summary>
    private bool IsDoll => entry.Type == (int)GachaNewsType.Doll;

    public override void Stop()
    {
        base.Stop();
        mPanel?.Parent?.RemoveChild(mPanel, isDestroy: true);
        mBoard?.SetActive(false);
        if (mPicture != null)
            ResourceManager.Instance.UnloadSimpleObject(mPicture);
    }

    /// <summary>
    /// Nothing plays until the picture arrives, so up to then only a tap or Stop can end the
    /// segment.
    /// </summary>
    protected override void Begin()
    {
        if (IsDoll)
            ResourceManager.Instance.GetDollCardIllustNamePictureAsync(entry.As<GachaNewsDollInfo>().DollIconId, OnPicture);
        else
            ResourceManager.Instance.GetFilmBigIconAsync(entry.As<GachaNewsFilmInfo>().FilmIconId, OnPicture);
    }

    private void OnPicture(Sprite? picture)
    {
        mPicture = picture;
        if (IsOver)
        {
            // The segment ended while the picture was loading, so the first Stop had nothing to
            // unload. This second one releases the picture, and no panel or script is started.
            Stop();
            return;
        }
        mBoard = IsDoll ? Materials.ef_Gacha_Card : Materials.ef_Gacha_Film;
        var renderer = mBoard.Require<Renderer>();
        // If no picture could be had, the texture is null and the segment plays on without it.
        renderer.OwnMaterial.MainTexture = picture?.Texture;
        renderer.SortingOrder = IsDoll ? 1 : 0;
        Play(mBoard);
        Place(Materials.ef_cosmonewsBG, new Vector3(0.24f, -0.33f, 5.17f));
        mPanel = IsDoll
            ? new GachaNewsDollDetailView(entry.As<GachaNewsDollInfo>())
            : new GachaNewsFilmDetailView(entry.As<GachaNewsFilmInfo>());
        mPanel.PlayView();
    }
}

/// <summary>The presenter takes her leave.</summary>
public class CutSceneGachaNewsEnd(CutSceneGachaNewMaterials materials) : GachaNewsSegment(materials, 2)
{
    protected override void Begin()
    {
        Play(Materials.CosmoModel);
        Place(Materials.ef_cosmonews_loop, new Vector3(-0.038f, 1.4f, 2.553f), new Vector3(5.99682f, 180, 344.498f));
        Place(Materials.ef_cosmonews02, new Vector3(0.044f, 0.074f, 0.443f));
        Place(Materials.ef_cosmonewsBG, new Vector3(0.24f, -0.33f, 0.443f));
    }
}
