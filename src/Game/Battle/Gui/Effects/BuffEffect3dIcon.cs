using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Announces the effects that a character has just got, one after the other.</summary>
public sealed class BuffEffect3dIcon : PooledEffect<BuffEffect3dIcon>, IEffectKind
{
    /// <summary>The frames between which the animation is played; the caller is told of each but the first.</summary>
    private static readonly int[] sTriggerActionTimingList = [0, 10, 15, 20, 25, 30];

    private const float IconScale = 0.7f;
    private const float HalfAWord = 72;
    private const float ScreenWidth = 640;

    private static readonly PerGame<List<BuffEffect3dIcon>> sShown = new(() => []);

    private readonly AnimationWidget mAnimation;
    private readonly List<FrameImage> mContainerList;
    private Action<int>? mTriggerAction;
    private int mTriggerIndex;

    public BuffEffect3dIcon()
    {
        mAnimation = Bind<AnimationWidget>("mcArtEffect");
        mAnimation.OnAnimationFinishedCallback += OnTriggerTiming;
        mContainerList = mAnimation.LoadWidgetListByName<FrameImage>("mcEffectPosition");
    }

    public static string SWFPath => "Hud_ArtEffect3D.swf:mcMain";
    public static int PoolSize => 10;

    private bool IsInLastSegment => mTriggerIndex == sTriggerActionTimingList.Length - 1;

    public static Widget LayerOf(GuiManager gui) => gui.Root_Background;

    public void Play(List<EArtEffectDisplayId> effects, Transform? anchor, Action<int>? trigger, bool isWordless = false) =>
        Play(effects.ConvertAll(id => isWordless ? Icon((int)id) : Words((int)id)), anchor, trigger);

    /// <summary>Ends all that are still to be seen: what comes now is about something else.</summary>
    public static void ClearAll() => sShown.Value.ToList().ForEach(shown => shown.OnAnimationFinished(shown.mAnimation));

    /// <param name="widgets">They stay the caller's; those for which there is no place are not shown.</param>
    /// <param name="trigger">Told the index of each place when its turn comes.</param>
    public void Play(List<Widget> widgets, Transform? anchor, Action<int>? trigger)
    {
        foreach (var (place, widget) in mContainerList.Zip(widgets))
            place.AddChild(widget);
        mTriggerAction = trigger;
        mTriggerIndex = 0;
        sShown.Value.Add(this);
        PlaySegment();
        Follow(anchor);
    }

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        sShown.Value.Remove(this);
        mTriggerAction = null;
        mContainerList.ForEach(place => place.RemoveAllChildren());
    }

    /// <summary>Who stands at the edge of the picture has his words inside it.</summary>
    protected override void OnPlaced()
    {
        if (Position.X is >= 0 and <= ScreenWidth)
            Position = Position with { X = Math.Clamp(Position.X, HalfAWord, ScreenWidth - HalfAWord) };
    }

    private static Widget Words(int id) => new SpriteWidget(ResourceManager.Instance.GetArtEffectIcon_Apply(id), false);

    private static Widget Icon(int id) =>
        new SpriteWidget(ResourceManager.Instance.GetArtEffectIcon(id), false) { Scale = new Vector2(IconScale) };

    private void PlaySegment() =>
        mAnimation.PlayAnimation(
            sTriggerActionTimingList[mTriggerIndex],
            IsInLastSegment ? LastFrame : sTriggerActionTimingList[mTriggerIndex + 1]
        );

    private void OnTriggerTiming(AnimationWidget animation)
    {
        if (IsInLastSegment)
        {
            OnAnimationFinished(animation);
            return;
        }
        Multicast.Raise(mTriggerAction, mTriggerIndex++);
        PlaySegment();
    }
}
