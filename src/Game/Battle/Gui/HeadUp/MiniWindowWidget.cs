using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>
/// A few lines of text that stay where a character stood when they appeared, and go back to their pool by themselves.
/// </summary>
public class MiniWindowWidget : PooledWidget<MiniWindowWidget>
{
    public const int MessageMaxCount = 5;

    private static readonly int sTargetTransformHashCode = HashCodeUtility.GetHashCode("Damage");
    private static readonly Vector2 sScreenOffset = new(0, -200);

    private readonly AnimationWidget mRootWidget;
    private BattleCharacter? mTarget;
    private Vector3 mPosition;

    public MiniWindowWidget(string path)
        : base(path)
    {
        mRootWidget = Bind<AnimationWidget>("mcMiniWinRoot");
        mRootWidget.OnAnimationFinishedCallback += _ => this.Destroy();
    }

    public void InitData(BattleCharacter target, List<string> texts)
    {
        CurrentFrame = Math.Min(texts.Count, MessageMaxCount) - 1;
        for (int i = 0; i < MessageMaxCount; i++)
        {
            mRootWidget.SetVisible($"mcMiniWin{i + 1}", i < texts.Count);
            mRootWidget.SetText($"mcMiniWin{i + 1}/mcMiniWinText/txtMiniWin", texts.ElementAtOrDefault(i));
        }
        mRootWidget.PlayAnimation(0, LastFrame);
        mTarget = target;
        mPosition = target.Bone(sTargetTransformHashCode).Position;
        ServiceLocator.Require<BattleGui>().OnUpdateCallback += Update;
        Update();
    }

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        mTarget = null;
        RemoveFromParent();
        ServiceLocator.Get<BattleGui>()?.OnUpdateCallback -= Update;
    }

    private void Update()
    {
        // Another shot hides whoever would stand before it, and would show the words over somebody else.
        if (mTarget?.gameObject?.Layer == GameObjectUtility.Layer.Invisible)
        {
            Position = ScreenAnchor.OffScreen;
            return;
        }
        this.PlaceOver(mPosition, sScreenOffset);
        this.ScaleByDistance(mPosition);
    }
}
