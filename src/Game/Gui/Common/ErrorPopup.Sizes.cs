using Vantrel.Gui;

namespace Vantrel.Common;

public abstract partial class ErrorPopup
{
    /// <summary>Takes a window of the given size out of its pool; any text that names no size means the smallest.</summary>
    public static ErrorPopup CreateErrorPopup(string? extent, ButtonSet buttonSet)
    {
        ErrorPopup popup = extent switch
        {
            "20x4" => Take(() => new ErrorPopup_20x4()),
            "20x4_noBG" => Take(() => new ErrorPopup_20x4_noBG()),
            _ => Take(() => new ErrorPopup_15x3()),
        };
        popup._ButtonSet = buttonSet;
        return popup;
    }

    private static T Take<T>(Func<T> creator)
        where T : ErrorPopup, IPoolableObject<T>
    {
        var pool = ServiceLocator.Require<WidgetPool>();
        pool.Reserve(1, creator);
        return pool.CreateObject<T>()!;
    }
}

/// <summary>An error popup that goes back to the pool of its size when it closes.</summary>
public abstract class PooledErrorPopup<T>(string path) : ErrorPopup(path), IPoolableObject<T>
    where T : PooledErrorPopup<T>
{
    public ObjectPool<T>? Pool { get; set; }
    public int IndexInPool { get; set; }

    public void OnProducedByPool() => Reset();

    public void OnRecycledByPool() { }

    public void OnCreatedByPool() => IsVisible = false;

    public void OnDestroyedByPool()
    {
        IsVisible = false;
        RemoveFromParent();
    }

    protected override void _OnClosed(IPopupWidget popup)
    {
        base._OnClosed(popup);
        this.Destroy();
    }
}

/// <summary>For three lines of text.</summary>
public class ErrorPopup_15x3() : PooledErrorPopup<ErrorPopup_15x3>("CommonPopup.swf:mcMain");

/// <summary>For long texts.</summary>
public class ErrorPopup_20x4() : PooledErrorPopup<ErrorPopup_20x4>("CommonPopup.swf:mcPopupWin2");

/// <summary>For long texts over a screen that stays bright.</summary>
public class ErrorPopup_20x4_noBG() : PooledErrorPopup<ErrorPopup_20x4_noBG>("CommonPopup.swf:mcPopupWin1");
