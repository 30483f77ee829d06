/*
 * Subscribes to a list's update callback and, on each update, lays the thumb over the track in
 * proportion to the part of the list in view. OnInitialize has to run before SetScrollWidget,
 * because the track is measured on the image loaded there. From then on the list drives it through
 * OnFlushScrollBar.
 */
namespace Vantrel.Gui;

public abstract partial class ScrollWidget
{
    /// <summary>Shows by its thumb which part of a list is in view, and hides where all of it is.</summary>
    public class ScrollBar : FrameImage
    {
        private FrameImage? mBarImage;
        /// <summary>
        /// Read once, while the image still has its full length; each flush starts from it and not
        /// from the last thumb, so changes never add up.
        /// </summary>
        private Area mScrollBar_NormalRect;

        public void SetScrollWidget(ScrollWidget widget)
        {
            widget.OnUpdateCallback += OnFlushScrollBar;
            IsVisible = false;
            GDebug.Assert(
                mBarImage?.TryGetScale9Rect(out mScrollBar_NormalRect) == true,
                "ScrollBar should enable 9 slice scaling."
            );
        }

        public void OnFlushScrollBar(ScrollWidget widget)
        {
            IsVisible = widget.IsScrollable;
            if (!widget.IsScrollable)
                return;
            var track = mScrollBar_NormalRect;
            float start = widget.StartPosition_ScrollDirection;
            // With a track of 200, a list from 0 to 1000, a view of 250 and a scroll position of
            // 500, the scale is 0.2, the offset 100 and the length 50.
            float scale = widget.GetSize_ScrollDirection(track) / (widget.EndPosition_ScrollDirection - start);
            float offset = (widget.ScrollPosition_ScrollDirection - start) * scale;
            float length = widget.ViewLength * scale;
            mBarImage?.SetScale9Rect(
                widget.IsHorizontalScroll
                    ? track with
                    {
                        X = track.X + offset,
                        Width = length,
                    }
                    : track with
                    {
                        Y = track.Y + offset,
                        Height = length,
                    }
            );
        }

        protected override void OnInitialize()
        {
            base.OnInitialize();
            mBarImage = LoadWidgetByName<FrameImage>("mcScrollBarAnime");
            GDebug.Assert(mBarImage != null, "ScrollBar should have a child that named 'mcScrollBarAnime'.");
        }
    }
}
