/*
 * Listens for mini window messages from construction to destruction. For each it takes a window
 * from the pool, fills it with the looked-up texts and adds it as a child; the window leaves again
 * by itself when its animation ends.
 */
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Shows a small window over a character for every message that the rules post.</summary>
public abstract class MiniWindowRootWidgetBase : EmptyWidget
{
    private readonly MiniWindowMessageEventListener mMessageEventListener;
    private readonly ObjectPool<MiniWindowWidget> mMiniWindowWidgetPool;

    protected MiniWindowRootWidgetBase(int poolCount)
    {
        mMiniWindowWidgetPool = new ObjectPool<MiniWindowWidget>(poolCount, CreateMiniWindowWidget);
        mMessageEventListener = new MiniWindowMessageEventListener(OnEventReceived);
        GameManager.Instance._EventSystem.AddListener(mMessageEventListener, 1);
    }

    protected override void OnDestroy()
    {
        // The listener goes first, so that no message asks a disposed pool for a window.
        GameManager.Instance._EventSystem.RemoveListener(mMessageEventListener);
        mMiniWindowWidgetPool.Dispose();
    }

    private static MiniWindowWidget CreateMiniWindowWidget() => new(BattleGui.EffectSymbol("mcMiniWinAll"));

    private void OnEventReceived(MiniWindowMessageEvent.ArgumentType message)
    {
        // An empty list would give the window frame Min(0, 5) - 1 = -1, and a target without its
        // object has no bone to stand at.
        if (message.MessageIdList.Count == 0 || !message.Target.gameObject.Exists())
            return;
        var window = mMiniWindowWidgetPool.CreateObject();
        window.InitData(message.Target, message.MessageIdList.ConvertAll(MiniWindowMessageUtility.GetMessage));
        // Needed for reused windows too, as recycling takes them off their parent.
        AddChild(window);
    }

    private sealed class MiniWindowMessageEventListener(Action<MiniWindowMessageEvent.ArgumentType> onReceived)
        : EventListenerBase
    {
        public override int Tag => MiniWindowMessageEvent.TagConstant;

        public override void CatchEvent(EventBase caught) => onReceived(((MiniWindowMessageEvent)caught).Argument);
    }
}
