/*
 * InitData ties a pooled box to one character, fills it and subscribes to its changes; from then
 * on Update places and scales it over the head bone with each update of the battle's interface. HP
 * and burst points arrive by events, not by polling. When the character is disposed, the box only
 * tells its owner, and recycling it undoes the subscriptions.
 */
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>
/// The box over a character's head: name, force, HP, status icons and, where its symbol has one, the burst gauge.
/// </summary>
public class CharacterInfo3d : PooledWidget<CharacterInfo3d>
{
    private static readonly int sBoneKey = HashCodeUtility.GetHashCode("HeadUp");

    private readonly ProgressBar? mBurstBar;
    private Renderer? mRenderer;
    private Transform? mTargetTransform;
    private Vector3 mPlace;

    // Kept, because a character that is disposed has given up its components before it says so.
    private DamageableComponent? mDamageable;
    private BurstPointComponent? mBurstPoints;

    /// <summary>The character is gone, and the owner may take the box back.</summary>
    public Action<CharacterInfo3d>? OnDestroyIconCallback;

    public CharacterInfo3d(string path)
        : base(path)
    {
        _ForceType = Bind<FrameImage>("mcForceType");
        _Name = Bind<TextField>("mcName/txtName");
        _HpBar = Bind<ProgressBar>("mcHp");
        _StatusIconList = Bind<StatusIconListWidget>("mcBuff");
        // Null where the symbol has no such bar; the burst code then does nothing.
        mBurstBar = LoadWidgetByPath<ProgressBar>("mcBurst");
        mBurstBar?.CanMaxValueOver = true;
        // Hidden until a character with burst points is bound, and again after it is released.
        mBurstBar?.IsVisible = false;
    }

    public FrameImage _ForceType { get; }
    public TextField _Name { get; }
    public ProgressBar _HpBar { get; }
    public StatusIconListWidget _StatusIconList { get; }
    public BattleCharacter? _Character { get; private set; }

    /// <summary>
    /// Expects a box fresh from the pool: a second call without recycling would leave the handlers
    /// on the former character.
    /// </summary>
    public virtual void InitData(BattleCharacter character)
    {
        _Character = character;
        mRenderer = character.Body.GetInChildren<Renderer>(true);
        mTargetTransform = character.Bone(sBoneKey);
        RegsiterEvent(character);
        _ForceType.CurrentFrame = (int)character.ForceType;
        _Name.Text = character.Name;
        Update();
    }

    public void Update()
    {
        IsVisible = UpdateGameObjectActiveState();
        // A hidden box is not moved, and one without a bone stays where it is.
        if (!IsVisible || mTargetTransform == null)
            return;
        mPlace = mTargetTransform.Position;
        SetIconPosition();
        SetIconScale();
    }

    /// <summary>It shows with its next update, if its character does.</summary>
    public override void OnProducedByPool() { }

    public override void OnRecycledByPool()
    {
        // Has to come before _Character is cleared, since UnregisterEvent returns at once without
        // a character.
        UnregisterEvent();
        base.OnRecycledByPool();
        _Character = null;
        OnDestroyIconCallback = null;
    }

    /// <summary>
    /// A model without a renderer still counts as shown, because null is not false; only a disabled
    /// renderer hides the box.
    /// </summary>
    protected virtual bool UpdateGameObjectActiveState() =>
        _Character?.gameObject is { ActiveInHierarchy: true } model
        && model.Layer != GameObjectUtility.Layer.Invisible
        && mRenderer?.Enabled != false;

    protected virtual void SetIconPosition() => this.PlaceOver(mPlace);

    protected virtual void SetIconScale() => this.ScaleByDistance(mPlace);

    private void RegsiterEvent(BattleCharacter character)
    {
        character.OnDisposedCallback += OnCharacterDisposed;
        mDamageable = character.FindComponent<DamageableComponent>();
        if (mDamageable != null)
        {
            mDamageable.OnHpChangedCallback += OnCharacterHpChanged;
            // The event tells only of later changes, so the present HP is shown by hand.
            OnCharacterHpChanged(mDamageable);
        }
        // Set to null when there is no bar or no component, so nothing is left from the character
        // before.
        mBurstPoints = mBurstBar == null ? null : character.FindComponent<BurstPointComponent>();
        if (mBurstPoints != null)
        {
            mBurstBar?.IsVisible = true;
            mBurstPoints.OnBurstPointChangedCallback += OnBurstPointChanged;
            OnBurstPointChanged(mBurstPoints);
        }
        _StatusIconList.SetTargetCharacter(character.FindComponent<StatusComponent>());
        ServiceLocator.Require<BattleGui>().OnUpdateCallback += Update;
    }

    private void UnregisterEvent()
    {
        if (_Character == null)
            return;
        _Character.OnDisposedCallback -= OnCharacterDisposed;
        mDamageable?.OnHpChangedCallback -= OnCharacterHpChanged;
        mBurstPoints?.OnBurstPointChangedCallback -= OnBurstPointChanged;
        mBurstBar?.IsVisible = false;
        _StatusIconList.SetTargetCharacter(null);
        // Asked for with Get, unlike at subscribing, because the box may be recycled when the
        // battle's interface is already gone.
        ServiceLocator.Get<BattleGui>()?.OnUpdateCallback -= Update;
    }

    private void OnCharacterHpChanged(DamageableComponent damageable) => _HpBar.Show(damageable.Hp, damageable.MaxHp);

    private void OnBurstPointChanged(BurstPointComponent points) =>
        mBurstBar?.Progress = points.BurstPoint / points.BurstPointMax;

    /// <summary>
    /// The box does not recycle itself; without a callback it stays bound until its owner does so.
    /// </summary>
    private void OnCharacterDisposed(BattleCharacter character) => OnDestroyIconCallback?.Invoke(this);
}
