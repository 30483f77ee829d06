/*
 * Marks one opponent while the player picks a target, and turns a click on the mark into the
 * target of the local side's actions. Markers come from a pool through Create, and SetTarget then
 * binds a character and refreshes the marker at once. Update settles visibility first, because the
 * touch area and the ring are both derived from it. Between refreshes OnTargetChanged moves the
 * ring when the aim changes.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>The marker of one opponent while the player chooses. A touch makes that one the target.</summary>
public class TargetWidget : TargetIcon, IPoolableObject<TargetWidget>
{
    private const int PoolSize = 6;

    private static readonly int sBoneKey = HashCodeUtility.GetHashCode("Damage");
    private static readonly PerGame<ObjectPool<TargetWidget>?> sPool = new();

    public TargetWidget()
    {
        TouchPanel.OnMouseClickCallback += OnMouseClicked;
    }

    public ObjectPool<TargetWidget>? Pool { get; set; }
    public int IndexInPool { get; set; }

    protected override int BoneKey => sBoneKey;

    /// <summary>
    /// True while the first drive slot is still unselected. After that pick a marker may stay
    /// visible, but it takes no clicks and shows no ring.
    /// </summary>
    private static bool HasNoDrive => LocalSide.Drives._SelectedItem[0].Index == PlayerDriveComponent.UnSelectedIndex;

    public static TargetWidget Create() => (sPool.Value ??= CreatePool()).CreateObject();

    public override void SetTarget(BattleCharacter? character)
    {
        base.SetTarget(character);
        Update();
    }

    public void OnCreatedByPool() => ServiceLocator.Require<GuiManager>().Root_Touchable3d.AddChild(this);

    public void OnProducedByPool() { }

    public void OnRecycledByPool()
    {
        OnTargetCharacterChanged(null);
        UnregistCallback();
    }

    public void OnDestroyedByPool() => Parent?.RemoveChild(this, isDestroy: true);

    // While drives are being picked, the only command that runs is the one in which the first doll steps forward.
    protected override bool CalculateVisibility() =>
        TargetCharacter != null
        && LocalSide.IsChoosing
        && ServiceLocator.Get<BattleGui>()?._Hud is not { IsPutAside: true }
        && (ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty || !HasNoDrive);

    protected override void OnTargetChanged(TargetComponent aim) =>
        ShowRing(IsVisible && HasNoDrive && aim.UncheckedTarget == TargetCharacter);

    protected override void Update()
    {
        IsVisible = CalculateVisibility();
        TouchPanel.MouseEnabled = IsVisible && HasNoDrive;
        ShowRing(TouchPanel.MouseEnabled && LocalSide.Aim.Target == TargetCharacter);
        base.Update();
    }

    private static ObjectPool<TargetWidget> CreatePool()
    {
        var pool = new ObjectPool<TargetWidget>(PoolSize, () => new TargetWidget());
        // The pool ends with the battle. Its slot is emptied as well, so the next Create builds a
        // new pool instead of drawing from a disposed one.
        LocalSide.Battle.OnDisposedCallback += () =>
        {
            pool.Dispose();
            sPool.Value = null;
        };
        return pool;
    }

    private void ShowRing(bool isShown)
    {
        // Restarts the animation only when the ring goes from hidden to shown. Update comes here
        // on each refresh, and without the check a visible ring would begin anew every time.
        if (isShown && !_TargetIcon.IsVisible)
            _TargetIcon.PlayAnimation(0, LastFrame);
        _TargetIcon.IsVisible = isShown;
    }

    private void OnMouseClicked(Widget panel)
    {
        if (TargetCharacter is { } character)
            LocalSide.Actions?.SetTarget(character);
        SystemSound.Play(SystemSound.Choose);
    }
}
