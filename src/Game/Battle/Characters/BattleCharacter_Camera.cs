/*
 * Lends the game's main camera to the battle and gives it back afterwards. The constructor
 * attaches the camera, which runs OnInitialize at once; that saves parent and name before the base
 * class renames the object. Dispose restores both, and the empty DestroyGameObject keeps the
 * camera alive.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The main camera as a participant of the battle.</summary>
public abstract class BattleCharacter_Camera : BattleCharacter
{
    public static readonly CharacterId StaticCharacterId = (CharacterId)(-2);

    public Action<BattleCharacter_Camera>? OnViewIndexChangedCallback;
    private int mViewIndex;
    private Transform? mPrevParent;
    private string mPrevName = "";

    protected BattleCharacter_Camera()
        : base(null)
    {
        gameObject = Camera.Main?.Object;
        // The setter above has already put the battle name in place, so the suffix follows that
        // and not the saved name.
        if (gameObject != null)
            gameObject.Name += "_MainCamera";
    }

    public override string Name => "Camera";
    public override CharacterId _CharacterId => StaticCharacterId;
    public override int GameObjectPrototypeId => -1;
    public override EForceType ForceType => EForceType.All;

    public int ViewIndex
    {
        get => mViewIndex;
        set
        {
            bool changed = value != mViewIndex;
            // Stored before the callback, so that listeners read the new index; writing the same
            // index again tells nobody.
            mViewIndex = value;
            if (changed)
                OnViewIndexChangedCallback?.Invoke(this);
        }
    }

    public abstract void ResetTransform();

    protected override void OnInitialize()
    {
        mPrevParent = Body.Transform.Parent;
        mPrevName = Body.Name;
        base.OnInitialize();
    }

    public override void Dispose()
    {
        if (gameObject.Exists())
        {
            gameObject.Transform.SetParent(mPrevParent);
            gameObject.Name = mPrevName;
        }
        mPrevParent = null;
        base.Dispose();
    }

    // The camera belongs to the game, not to the battle.
    protected override void DestroyGameObject(SceneObject model) { }
}
