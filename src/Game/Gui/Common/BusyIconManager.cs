namespace Vantrel.Common;

/// <summary>Shows the busy sign for as long as anything is being waited for.</summary>
public class BusyIconManager : IService
{
    private readonly int[] mCountPerCategoryList = new int[(int)Category.Number];

    /// <summary>By <see cref="Category"/>.</summary>
    private readonly IBusyIcon[] mBusyIconList =
    [
        new HTTPBusyIcon(),
        new WebSocketBusyIcon(),
        new GvgActionBusyIcon(),
        new BasicBusyIcon(),
    ];

    /// <summary>What is being waited for.</summary>
    public enum Category
    {
        HTTP,
        WebSocket,
        GvgAction,
        GuiInitialize,
        Number,
    }

    public void Open(Category category)
    {
        if (!IsValid(category))
            return;
        if (mCountPerCategoryList[(int)category]++ == 0)
            mBusyIconList[(int)category].Open();
    }

    /// <summary>Ends one wait. The sign stays while others last; an end without a beginning changes nothing.</summary>
    public void Close(Category category)
    {
        if (!IsValid(category) || mCountPerCategoryList[(int)category] == 0)
            return;
        mCountPerCategoryList[(int)category]--;
        if (mCountPerCategoryList.Sum() == 0)
            mBusyIconList[(int)category].Close();
    }

    private static bool IsValid(Category category) => category is >= 0 and < Category.Number;
}
