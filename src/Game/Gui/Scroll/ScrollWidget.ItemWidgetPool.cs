/*
 * Keeps finished widgets for reuse, one stack for each item type. CreateItemWidget takes one from
 * its stack, making it first if the stack is empty, and DestroyItemWidget takes it out of the list
 * and puts it back. ReserveItemWidgetsAsync fills a stack over several frames, so that rows need
 * not be made at the moment they are shown.
 */
using System.Collections;

namespace Vantrel.Gui;

public abstract partial class ScrollWidget
{
    /// <summary>The widgets of one list that show no item at present, by item type.</summary>
    public class ItemWidgetPool(ScrollWidget mParent)
    {
        private readonly Dictionary<int, Stack<Widget>> mUnusedItemWidgetListDictionary = [];
        private readonly Dictionary<int, Vector2> mMiddles = [];
        private Routine? mReservation;

        /// <summary>Puts a widget into the list.</summary>
        public Widget CreateItemWidget(int itemType)
        {
            // The widget may still show its last item, as nothing here clears it; the caller has
            // to draw into it.
            var widget = Stocked(itemType).Pop();
            widget.IsVisible = true;
            mParent.AddChild(widget);
            return widget;
        }

        public void AddItemWidget(int itemType)
        {
            var widget = mParent.OnCreateItemWidget(itemType);
            var bounds = widget.BoundsRect;
            // Measured before the widget is pushed, while nothing is drawn in it. Bounds from -10
            // with a width of 100 give a middle of 40.
            mMiddles[itemType] = new Vector2(bounds.X + bounds.Width / 2, bounds.Y + bounds.Height / 2);
            Unused(itemType).Push(widget);
        }

        /// <summary>
        /// The type must be the one the widget was made for, or a later request would get the wrong
        /// kind of row.
        /// </summary>
        public void DestroyItemWidget(int itemType, Widget widget)
        {
            mParent.RemoveChild(widget);
            mParent.OnDestroyItemWidget(itemType, widget);
            Unused(itemType).Push(widget);
        }

        /// <summary>A widget to measure, which stays in the pool.</summary>
        public Widget Peek(int itemType) => Stocked(itemType).Peek();

        /// <summary>
        /// The middle of a widget before anything was drawn into it, so that a mark at its edge moves no row aside.
        /// </summary>
        public Vector2 MiddleOf(int itemType) => mMiddles[itemType];

        public void Destroy()
        {
            // Stopped first, so that no reservation refills the stacks after they are cleared.
            // Widgets now in the list are not in the stacks and are left alone.
            mReservation?.Stop();
            foreach (var widget in mUnusedItemWidgetListDictionary.Values.SelectMany(unused => unused))
                widget.DestroySelf();
            mUnusedItemWidgetListDictionary.Clear();
        }

        public void ReserveItemWidgetsAsync(int itemType, int count, Action onFinished, int reservation_per_frame)
        {
            // A step of 0 would never end the loop in the coroutine.
            int perFrame = reservation_per_frame < 1 ? DefaultReservationsPerFrame : reservation_per_frame;
            mReservation = GameManager.Instance.StartRoutine(ReserveItemWidgetsCoroutine(itemType, count, onFinished, perFrame));
        }

        private IEnumerator ReserveItemWidgetsCoroutine(int itemType, int count, Action onFinished, int perFrame)
        {
            int reserved = Unused(itemType).Count;
            yield return null;
            // Whole batches are made, so the stock may exceed the count: with 3 present, 10 wanted
            // and 5 a frame, it ends at 13.
            for (; reserved < count; reserved += perFrame)
            {
                for (int i = 0; i < perFrame; i++)
                    AddItemWidget(itemType);
                yield return null;
            }
            onFinished();
        }

        /// <summary>
        /// Gives a stack with at least one widget, which Pop and Peek rely on.
        /// </summary>
        private Stack<Widget> Stocked(int itemType)
        {
            var unused = Unused(itemType);
            if (unused.Count == 0)
                AddItemWidget(itemType);
            return unused;
        }

        private Stack<Widget> Unused(int itemType)
        {
            if (!mUnusedItemWidgetListDictionary.TryGetValue(itemType, out var known))
            {
                known = [];
                mUnusedItemWidgetListDictionary[itemType] = known;
            }
            return known;
        }
    }
}
