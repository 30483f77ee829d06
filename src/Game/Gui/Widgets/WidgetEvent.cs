using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public abstract partial class Widget
{
    /// <summary>One kind of touch on one widget. The display object is listened to only while there is a callback.</summary>
    public class WidgetEvent(DisplayObject target, ClipEvent eventName)
    {
        private Action<Widget>? mEventCallback;

        /// <summary>Swallows the event while false.</summary>
        public bool IsListenerActive { get; set; } = true;

        public Action<Widget>? EventCallback
        {
            get => mEventCallback;
            set
            {
                if (mEventCallback == null && value != null)
                    target.AddListener(eventName, OnEvent);
                if (mEventCallback != null && value == null)
                    target.RemoveListener(eventName, OnEvent);
                mEventCallback = value;
            }
        }

        private void OnEvent(DisplayObject touched)
        {
            if (IsListenerActive)
                Multicast.Raise(mEventCallback, (Widget)touched.UserData!);
        }
    }
}
