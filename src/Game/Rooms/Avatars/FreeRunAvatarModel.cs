using Vantrel.Assets;
using Vantrel.Cutscene;
using Vantrel.Media;

namespace Vantrel.Rooms;

/// <summary>
/// The body of an avatar with its mug and shadow, below a root that is moved about. Its motions are cut scenes.
/// </summary>
public class FreeRunAvatarModel
{
    private const string RightHandEff = "RightHandEff";
    private const string CutSceneAnimationInName = "FreeRun/FreeRunEmotion_{0}";
    private const float HighestShadow = 0.3f;

    private static readonly int sModelMotionId = Animator.Hash("LobbyModelMotionId");

    private Animator? mAnimator;
    private Material[] mMaterials = [];
    private Shader? mCurrentShader;
    private int mCurrentShaderLOD;
    private Action? mStopCutScene;
    private bool mIsDestroyed;

    public FreeRunAvatarModel(int avatarId)
    {
        BaseObject = new SceneObject($"avatar_{avatarId}");
        BaseObject.SetActive(false);
    }

    /// <summary>Any other number is a motion too, if it has a script.</summary>
    public enum AnimationType
    {
        CheersBegin = 50,
        CheersSuccess = 51,
        Emotion_0 = 5001,
        Emotion_1 = 5002,
        Emotion_2 = 5003,
        Emotion_3 = 5004,
        Emotion_4 = 5005,
        Emotion_5 = 5006,
        Emotion_6 = 5007,
        Emotion_7 = 5008,
    }

    public SceneObject BaseObject { get; }
    public SceneObject? ModelObject { get; private set; }
    public SceneObject? MugModelObject { get; private set; }
    public SceneObject? ShadowModelObject { get; private set; }

    public bool IsPlayingEmotion => mStopCutScene != null;

    public Vector3 Position
    {
        get => BaseObject.Transform.Position;
        set => BaseObject.Transform.Position = value;
    }

    public Quaternion Rotation
    {
        get => BaseObject.Transform.Rotation;
        set => BaseObject.Transform.Rotation = value;
    }

    /// <summary>So that no frame has to wait for the first gesture.</summary>
    public static void PreloadMotions()
    {
        foreach (var motion in Enum.GetValues<AnimationType>())
            ResourceManager.Instance.TryPreloadCutSceneScriptAsync(string.Format(CutSceneAnimationInName, (int)motion), 0);
    }

    /// <summary>
    /// Builds the body, which stays missing if it cannot be built. One that comes too late is let go without a word.
    /// </summary>
    internal void CreateModel(AvatarPartsInfo parts, BorrowedTemplate mug, BorrowedTemplate shadow, Action onCreated) =>
        ResourceManager.Instance.CreateAvatarUnionAsync(
            parts,
            body =>
            {
                if (mIsDestroyed)
                {
                    ResourceManager.Instance.DestroySimpleObject(body);
                    return;
                }
                if (body != null)
                    SetParameters(body, mug, shadow);
                onCreated();
            },
            isDestroyParts: true,
            GameConfig.AnimatorType.FreeRun,
            0
        );

    public void Destroy()
    {
        StopEmotion();
        mIsDestroyed = true;
        BaseObject.Destroy();
    }

    /// <summary>Takes the place of the motion so far. The mug is there for as long as a toast lasts.</summary>
    public void PlayEmotion(AnimationType motion)
    {
        if (ModelObject == null)
            return;
        mStopCutScene?.Invoke();
        var scenes = Manager.Instance;
        scenes.Reset();
        scenes.RegistScript(CutSceneScriptId.Type_AttackerOwner, string.Format(CutSceneAnimationInName, (int)motion));
        scenes.RegistDynamicTarget(CutSceneScriptId.Type_AttackerOwner, ModelObject);
        MugModelObject?.SetActive(motion is AnimationType.CheersBegin or AnimationType.CheersSuccess);
        mStopCutScene = RoomCutScene.Play(
            scenes.CreateProcess(CutSceneScriptId.Type_AttackerOwner, isRecoverState: false),
            StopEmotion
        );
    }

    public void StopEmotion()
    {
        if (mStopCutScene == null)
            return;
        mStopCutScene();
        mStopCutScene = null;
        mAnimator?.SetInteger(sModelMotionId, 0);
        if (MugModelObject.Exists())
            MugModelObject.SetActive(false);
    }

    public void UpdateShadow()
    {
        // The shadow hangs on the body, and would fly through the sky with an avatar that arrives or leaves.
        if (ShadowModelObject.Exists())
            ShadowModelObject.SetActive(Position.Y < HighestShadow);
    }

    public void SetShader(Shader shader)
    {
        if (shader == mCurrentShader)
            return;
        mCurrentShader = shader;
        foreach (var material in mMaterials)
            material.Shader = shader;
    }

    /// <summary>Sets the finest level of detail for the body's shaders.</summary>
    public void SetShaderLOD(int level)
    {
        if (level == mCurrentShaderLOD)
            return;
        mCurrentShaderLOD = level;
        foreach (var material in mMaterials)
            material.Shader.MaximumLevel = level;
    }

    /// <summary>Leaves only what else stands for the avatar, for a crowd that is too large to draw.</summary>
    public void SetLowDisp(bool isLow) => ModelObject?.SetActive(!isLow);

    /// <summary>Takes the place of the listener so far.</summary>
    public void SetAnimatorStateEnter(Action<AnimatorStateInfo>? listener)
    {
        foreach (var told in mAnimator?.GetBehaviours<AnimatorEvent>() ?? [])
            told.StateEnterAction = listener;
    }

    /// <summary>Takes the place of the listener so far.</summary>
    public void SetAnimatorStateExit(Action<AnimatorStateInfo>? listener)
    {
        foreach (var told in mAnimator?.GetBehaviours<AnimatorEvent>() ?? [])
            told.StateExitAction = listener;
    }

    private void SetParameters(SceneObject body, BorrowedTemplate mug, BorrowedTemplate shadow)
    {
        ModelObject = body;
        mAnimator = body.GetInChildren<Animator>(inactiveToo: true);
        var skin = body.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true);
        mMaterials = [.. (skin?.Materials ?? []).OfType<Material>()];
        mCurrentShader = mMaterials.FirstOrDefault()?.Shader;
        body.Add<CharacterAnimatorController>();
        body.Transform.SetParent(BaseObject.Transform, keepWorld: false);
        var hand = body.Get<SpecialBoneDictionary>()?[HashCodeUtility.GetHashCode(RightHandEff)]?.Object ?? body;
        MugModelObject = mug.CloneInto(hand);
        MugModelObject?.SetActive(false);
        // A round patch under each of a crowd is much cheaper than their real shadows.
        ShadowModelObject = shadow.CloneInto(body);
        if (ShadowModelObject != null)
            skin?.CastsShadow = false;
    }
}
