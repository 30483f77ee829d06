/*
 * Loads a card, an effect, a background and cutscene scripts, and plays them before the main
 * camera once everything is there. StartCutScene resets the last staging and starts the loads;
 * each load that ends calls PlayWhenReady, which goes on only when none is left and the picture
 * has come. Loaded objects are kept, switched off, for the next staging until the service is
 * unregistered. The picture belongs to a single staging and is released with it.
 */
using Vantrel.Assets;
using Vantrel.Cutscene;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Menu;

/// <summary>What a staging celebrates. The numbers end the names of the scripts.</summary>
public enum DefenderType
{
    /// <summary>
    /// The order matters: the number is the index into sEffects and the end of the Defender
    /// script's name, and everything from Film_Enhance on gets the film card.
    /// </summary>
    Doll_Enhance,
    Doll_Awake,
    Doll_Limitbrake,
    Film_Enhance,
    Film_Limitbrake,
}

/// <summary>Lets a card with the picture of a doll or film rise before the camera, behind the result of its growth.</summary>
public sealed class CutSceneEnhanceStaging : IService
{
    private const string Background = "Effects/ef_strengthening_BG";
    private const int FinishCallback = 20;

    private static readonly string[] sEffects = ["strengthen", "Awakening", "limitbrake", "film_strengthen", "film_limitbrake"];
    private static readonly Vector3 sBackgroundPlace = new(0, 1.6f, 27);
    private static readonly Vector3 sEffectPlace = new(0, 1.6f, 12);

    /// <summary>
    /// Paths and scripts already requested, loaded or not. Names are not taken out, so each is
    /// loaded once in the life of the service.
    /// </summary>
    private readonly HashSet<string> mAskedFor = [];
    private readonly Dictionary<string, SceneObject> mObjects = [];
    private int mOnTheirWay;
    private Staging? mStaging;
    private Process? mProcess;
    private bool mIsGone;

    private static ResourceManager Resources => ResourceManager.Instance;

    public void OnUnregisteredByServiceLocator()
    {
        ResetCutscene();
        // Objects still loading arrive after this, and Keep destroys them instead of storing them.
        mIsGone = true;
        foreach (var thing in mObjects.Values)
            Resources.DestroyGameObject(thing);
        mObjects.Clear();
    }

    /// <summary>Plays as soon as the picture, the objects and the scripts are there, unless it is reset before.</summary>
    public void StartCutScene(DefenderType kind, PictureLoad picture, Action? onFinished = null)
    {
        ResetCutscene();
        mStaging = new(kind, onFinished);
        // The local copy lets the picture's callback tell whether its own staging is still the
        // current one.
        var staging = mStaging;
        foreach (string path in (string[])[staging.Card, staging.Effect, Background])
            Fetch(path, done => Resources.CreateGameObjectAsync(path, thing => Keep(path, thing, done)));
        foreach (var (_, script) in staging.Cast)
            Fetch(script, done => Resources.LoadPrototypeAsync<SceneObject>(Manager.GetScriptPath(script), _ => done()));
        // If another staging has begun or a reset has come meanwhile, the late picture is released
        // at once, because no later reset would reach it.
        picture(sprite =>
        {
            staging.Picture = sprite;
            if (staging == mStaging)
                PlayWhenReady();
            else
                staging.ReleasePicture();
        });
    }

    public void ResetCutscene()
    {
        mProcess?.Stop();
        // The card outlives the staging, so its texture is taken off before the picture behind it
        // is unloaded.
        if (mStaging != null && mObjects.TryGetValue(mStaging.Card, out var card) && card.Exists())
            Paint(card, null);
        mStaging?.ReleasePicture();
        mProcess = null;
        mStaging = null;
        foreach (var thing in mObjects.Values)
            thing.SetActive(false);
    }

    private static void Paint(SceneObject card, Sprite? picture) =>
        card.Require<Renderer>().OwnMaterial.MainTexture = picture?.Texture;

    private static void Place(SceneObject thing, Camera camera, Vector3 place)
    {
        thing.Transform.SetParent(camera.Transform, keepWorld: false);
        thing.Transform.LocalPosition = place;
        thing.Transform.LocalRotation = Quaternion.Identity;
        thing.SetActive(true);
    }

    private void Fetch(string name, Action<Action> load)
    {
        if (!mAskedFor.Add(name))
            return;
        // Counted before the load starts, so that a load which ends at once still finds its own
        // count to take back.
        mOnTheirWay++;
        load(() =>
        {
            mOnTheirWay--;
            PlayWhenReady();
        });
    }

    private void Keep(string path, SceneObject? thing, Action done)
    {
        if (mIsGone)
            Resources.DestroyGameObject(thing);
        else if (thing != null)
        {
            mObjects[path] = thing;
            thing.SetActive(false);
        }
        // Called even when the object is null or unwanted; otherwise mOnTheirWay would stay above
        // zero and nothing would play again.
        done();
    }

    private void PlayWhenReady()
    {
        // mProcess stays set after the scripts have run, until the next reset, so a staging plays
        // once.
        if (mOnTheirWay > 0 || mProcess != null || mStaging is not { Picture: { } picture } staging)
            return;
        if (Camera.Main is not { } camera || !mObjects.TryGetValue(Background, out var background))
            return;
        if (!mObjects.TryGetValue(staging.Card, out var card) || !mObjects.TryGetValue(staging.Effect, out var effect))
            return;
        Paint(card, picture);
        Place(background, camera, sBackgroundPlace);
        Place(effect, camera, sEffectPlace);
        Place(card, camera, Vector3.Zero);

        var scenes = Manager.Instance;
        scenes.Reset();
        foreach (var (role, script) in staging.Cast)
            scenes.RegistScript(role, script);
        // The scripts know their targets by role: here the effect plays the defender and the card
        // the attacker's owner.
        scenes.RegistDynamicTarget(Type_Camera, camera.Object);
        scenes.RegistDynamicTarget(Type_Defender, effect);
        scenes.RegistDynamicTarget(Type_AttackerOwner, card);
        mProcess = scenes.CreateProcess(Type_Controller, isRecoverState: false);
        mProcess.FindThread(Type_Camera)?.RegistCallback(Type_Camera | FinishCallback, _ => staging.OnFinished?.Invoke());
        scenes.RunProcess(mProcess);
    }

    private sealed class Staging(DefenderType kind, Action? onFinished)
    {
        private const string Scripts = "Other/Strengthening_1000_";

        public Action? OnFinished => onFinished;
        public Sprite? Picture { get; set; }
        public string Card => kind >= DefenderType.Film_Enhance ? "Effects/ef_Gacha_Film" : "Effects/ef_Gacha_Card";
        /// <summary>
        /// Film_Limitbrake is 4, which gives "Effects/ef_strengthening_film_limitbrake_02" here and
        /// a Defender script ending in "04".
        /// </summary>
        public string Effect => $"Effects/ef_strengthening_{sEffects[(int)kind]}_02";

        public (CutSceneScriptId Role, string Script)[] Cast =>
            [
                (Type_Controller, Scripts + "Controller_00"),
                (Type_Camera, Scripts + "Camera_00"),
                (Type_Defender, $"{Scripts}Defender_0{(int)kind}"),
                (Type_AttackerOwner, Scripts + "Attackerowner_00"),
            ];

        public void ReleasePicture()
        {
            if (Picture != null)
                Resources.UnloadSimpleObject(Picture);
        }
    }
}
