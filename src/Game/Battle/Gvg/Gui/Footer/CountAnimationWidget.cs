using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>A number that pops up and fades: green for a gain, red for a loss.</summary>
public class CountAnimationWidget : PooledWidget<CountAnimationWidget>
{
    private const int PoolSize = 10;

    private static readonly PerGame<ObjectPool<CountAnimationWidget>?> sPool = new();

    public CountAnimationWidget()
        : base(GvgSide.MainSymbol("mcCountAnime"))
    {
        OnAnimationFinishedCallback += _ => this.Destroy();
    }

    public static bool IsInitializedPool => sPool.Value?.Initialized == true;

    public static void InitializePool() => sPool.Value ??= new(PoolSize, () => new());

    public static void DestroyPool()
    {
        var pool = sPool.Value;
        sPool.Value = null;
        pool?.Dispose();
    }

    /// <summary>Takes one from the pool, which must be there, into a panel.</summary>
    public static CountAnimationWidget Create(Widget parent)
    {
        var count = sPool.Value!.CreateObject();
        parent.AddChild(count);
        return count;
    }

    /// <summary>Plays in a panel, at the origin of one of its parts.</summary>
    public static void Pop(Widget panel, Widget part, int point)
    {
        if (!panel.IsVisible || !IsInitializedPool)
            return;
        var count = Create(panel);
        count.Position = part.LocalToGlobal(Vector2.Zero) - panel.LocalToGlobal(Vector2.Zero);
        count.Play(point);
    }

    public void Play(int point)
    {
        var green = Bind<NumberWidget>("mcSCountAnime/mcSCountGreen");
        var red = Bind<NumberWidget>("mcSCountAnime/mcSCountRed");
        green.IsVisible = point > 0;
        red.IsVisible = point <= 0;
        (point > 0 ? green : red).SetNumber(Math.Abs(point), initialPos: true);
        PlayAnimation(0, LastFrame);
    }

    public override void OnRecycledByPool() => RemoveFromParent();
}
