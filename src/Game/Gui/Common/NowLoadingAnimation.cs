/*
 * Runs a loop of 35 frames, counted in mFrameIndex. UpdateAnimation places the letters and picks
 * one doll picture for the current frame, then moves the index on, so the speed follows how often
 * the owner calls it. Reset only sets the index back; the pictures follow at the next
 * UpdateAnimation.
 */
using Vantrel.Gui;

namespace Vantrel.Common;

/// <summary>
/// Letters that hop one after the other, and a small doll beside them. Its owner steps it once a frame. Only the gallery shows
/// it: between scenes there is the <see cref="FadeWidget"/>.
/// </summary>
public class NowLoadingAnimation : FrameImage
{
    public const int FrameCount = 35;

    private const int FramesBetweenLetters = 2;

    private static readonly Curve sTextYCurve = new(new CurveKey(20, 0), new CurveKey(25, 24), new CurveKey(35, 0));
    private static readonly Curve sCharaIndexCurve = new(
        new CurveKey(1, 0),
        new CurveKey(15, 7),
        new CurveKey(20, 7),
        new CurveKey(34, 0)
    );

    private readonly List<FrameImage> mTextImageList;
    private readonly List<FrameImage> mCharaImageList;
    private readonly float mGround;
    private int mFrameIndex;

    public NowLoadingAnimation()
    {
        mTextImageList = LoadWidgetListByName<FrameImage>("mcNowLoading", digits: 4);
        mCharaImageList = LoadWidgetListByName<FrameImage>("mcCha", digits: 4);
        // The first letter's height serves as the ground for all, so the symbol must hold at least
        // one letter.
        mGround = mTextImageList[0].Position.Y;
        SetVisible("mcShadow0000", false);
    }

    public void UpdateAnimation()
    {
        for (int i = 0; i < mTextImageList.Count; i++)
        {
            // With ten letters at frame 0, the first stands at time 18 and the last at 0, so the
            // first starts its hop at frame 2 and the last at frame 20.
            int time = (FramesBetweenLetters * (mTextImageList.Count - 1 - i) + mFrameIndex) % FrameCount;
            mTextImageList[i].Position = mTextImageList[i].Position with { Y = mGround - sTextYCurve.Evaluate(time) };
        }
        // The cast drops the fraction, so picture 7 waits until the curve reaches 7.
        int shown = (int)sCharaIndexCurve.Evaluate(mFrameIndex);
        for (int i = 0; i < mCharaImageList.Count; i++)
            mCharaImageList[i].IsVisible = i == shown;
        mFrameIndex = (mFrameIndex + 1) % FrameCount;
    }

    public void UpdateAlpha(float alpha)
    {
        foreach (var image in mTextImageList.Concat(mCharaImageList))
            image.Color = image.Color with { A = alpha };
    }

    public void Reset() => mFrameIndex = 0;
}
