/*
 * Ties a battle character to its model in the scene. The first model enters through the gameObject
 * setter, and SetGameObject records its parts, renderers and layer before OnInitialize puts the
 * back reference on it, finds its animator and declares the character initialised.
 * ChangeGameObject swaps a model in place without running OnInitialize again. Visibility works by
 * layers: SetVisible moves the recorded parts between the model's own layer and the invisible one,
 * while EnableRenderers switches renderers instead.
 */
using Vantrel.Media;

namespace Vantrel.Battle;

public partial class BattleCharacter
{
    /// <summary>
    /// A snapshot from when the model was set; SetVisible passes by parts that join the model
    /// later.
    /// </summary>
    private SceneObject[] mGameObjectsInHierarchy = [];
    private int mOriginalLayer;
    private SceneObject? mGameObject;
    private BattleCharacterReferenceBehaviour? mBehaviour;

    /// <summary>The character's model. Writing it attaches the first one only.</summary>
    public SceneObject? gameObject
    {
        get => mGameObject;
        set
        {
            if (mGameObject == null && value != null)
                SetGameObject(value);
        }
    }

    /// <summary>The same for one whose model has been loaded.</summary>
    public SceneObject Body => mGameObject ?? throw new InvalidOperationException($"{_CharacterId} has no model.");

    /// <summary>
    /// Chosen once, from the battle that runs when the character is made.
    /// </summary>
    protected BattleModels Models { get; } = BattleManager.Instance?.Models ?? new BattleModels();

    public Transform? transform => mGameObject?.Transform;

    /// <summary>
    /// False without a model, since a null layer equals no number.
    /// </summary>
    public bool IsVisible => mGameObject?.Layer == mOriginalLayer;

    public Action<BattleCharacter>? OnGameObjectActiveChangedCallback
    {
        get => mBehaviour?.OnActiveChangedCallback;
        set
        {
            // The callback lives on the model's behaviour, so a write before OnInitialize has
            // added that is dropped.
            if (mBehaviour != null)
                mBehaviour.OnActiveChangedCallback = value;
        }
    }

    public void SetGameObject(SceneObject? model)
    {
        mGameObject?.Transform.SetParent(null);
        mGameObject = model;
        mRenderers = [];
        if (model == null)
        {
            mGameObjectsInHierarchy = [];
            mBehaviour = null;
            _Animator = null;
            return;
        }
        mGameObjectsInHierarchy = [.. model.Subtree()];
        mRenderers = model.GetAllInChildren<SkinnedMeshRenderer>();
        model.GetInChildren<Animator>()?.Play(AnimatorKey.Wait);
        // The setter of CanUpdateWhenOffscreen passes on changes only, so new renderers must be
        // told the present value here.
        UpdateRenderers();
        // Read before OnInitialize, which can raise OnInitializedCallback: a listener that calls
        // SetVisible already needs this layer.
        mOriginalLayer = model.Layer;
        OnInitialize();
    }

    /// <summary>Puts another model in the place of the present one.</summary>
    public void ChangeGameObject(SceneObject? model)
    {
        if (model == null)
            return;
        if (mGameObject != null)
        {
            var old = mGameObject.Transform;
            // The old parent has to be read before the old model is detached below.
            model.Transform.SetParent(old.Parent, false);
            model.Transform.LocalPosition = old.LocalPosition;
            model.Transform.LocalRotation = old.LocalRotation;
            model.Transform.LocalScale = old.LocalScale;
            old.SetParent(null);
        }
        mGameObject = model;
        mOriginalLayer = model.Layer;
        mGameObjectsInHierarchy = [.. model.Subtree()];
    }

    /// <summary>Puts the model where the character stands in the battle.</summary>
    public void MoveToSpawnPoint()
    {
        Body.Transform.Position = SpawnPosition;
        Body.Transform.Rotation = SpawnRotation;
    }

    public void SetVisible(bool isVisible)
    {
        foreach (var part in mGameObjectsInHierarchy)
            GameObjectUtility.SetLayer(part, isVisible ? mOriginalLayer : GameObjectUtility.Layer.Invisible, false);
    }

    /// <summary>Cut scenes switch the renderers of those who have not come yet, or have fallen or fled.</summary>
    public void EnableRenderers(bool isEnabled) => BattleModels.EnableRenderers(mGameObject, isEnabled);

    protected virtual void OnInitialize()
    {
        Body.Name = $"BattleCharacter_{TeamId}_{_CharacterId.MainId}_{_CharacterId.SubId}";
        mBehaviour = Body.GetOrAdd<BattleCharacterReferenceBehaviour>();
        mBehaviour._BattleCharacter = this;
        _Animator = Body.GetInChildren<Animator>();
        // Both setters write through the animator and do nothing without one, so it has to be
        // found first.
        CurrentAnimatorState = ECharacterAnimationState.Idle;
        CurrentAnimatorIdleState = ECharacterIdleAnimationState.Idle;
        // Comes last because the setter calls CheckInitialized, whose listeners then find the
        // behaviour and the animator in place.
        IsInitialized = true;
    }

    protected virtual void DestroyGameObject(SceneObject model) => Models.Destroy(model);

    /// <summary>Takes a model that was asked for; the character may have left the battle meanwhile.</summary>
    protected void OnModelArrived(SceneObject model)
    {
        // Dispose has already run and would not collect a late model, so it is given up here.
        if (mIsDisposed)
            DestroyGameObject(model);
        else
            gameObject = model;
    }
}
