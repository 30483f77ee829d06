namespace Vantrel.Runtime.Device;

/// <summary>
/// Keeps the colour and depth of the solid things that do not change while the camera rests, so that a frame only has to
/// draw what moves and where shadows fall. Whatever a program reads counts as a change, so nothing has to announce one.
/// </summary>
internal sealed class StillPicture(SceneGraphics graphics, TargetStore targets)
{
    private const int FramesToSettle = 4;

    // By place in the view; 0 for what is never kept.
    private readonly List<int> mPrints = [];
    private readonly Dictionary<int, ShadowCatcher?> mKept = [];

    // By place in the view too. A camera that follows somebody comes to rest again and again.
    private readonly List<ShadowCatcher> mCatchers = [];
    private readonly List<ushort> mShaded = [];
    private Dictionary<int, int> mAges = [];
    private Dictionary<int, int> mLastAges = [];
    private Texture? mPicture;

    /// <summary>Brings the picture up to date; false when nothing stands still.</summary>
    /// <param name="setting">
    /// Stands for all that is common to the items: the size of the picture and what lies behind them.
    /// </param>
    public bool Prepare(CameraView view, int setting, int width, int height)
    {
        NoteAges(view, setting);
        if (HasChanged())
            Redraw(view, width, height);
        return mKept.Count > 0;
    }

    public bool Holds(int item) => mKept.ContainsKey(mPrints[item]);

    public void CopyTo(uint frame)
    {
        if (mPicture != null)
            Card.Copy(targets.Frame(mPicture), frame, mPicture.Width, mPicture.Height, withDepth: true);
    }

    /// <summary>The picture knows no shadows: draws those of an item's triangles again on which one may fall.</summary>
    public void DrawShadows(in DrawItem item, int place, ShadowMap shadows)
    {
        if (mKept[mPrints[place]] is not { } catcher)
            return;
        catcher.Find(shadows.Spots, mShaded);
        graphics.Draw(item, mShaded);
    }

    private void NoteAges(CameraView view, int setting)
    {
        (mAges, mLastAges) = (mLastAges, mAges);
        mAges.Clear();
        mPrints.Clear();
        for (int i = 0; i < view.Count && !view[i].IsTransparent; i++)
        {
            int print = view[i].Pose == null ? graphics.Fingerprint(view[i], setting) : 0;
            mPrints.Add(print);
            if (print != 0)
                mAges[print] = mLastAges.GetValueOrDefault(print) + 1;
        }
    }

    private bool HasChanged()
    {
        int found = 0;
        foreach (var (print, age) in mAges)
            if (mKept.ContainsKey(print))
                found++;
            else if (age >= FramesToSettle)
                return true;
        return found < mKept.Count;
    }

    private void Redraw(CameraView view, int width, int height)
    {
        mKept.Clear();
        while (mCatchers.Count < mPrints.Count)
            mCatchers.Add(new ShadowCatcher());
        for (int i = 0; i < mPrints.Count; i++)
            if (mAges.GetValueOrDefault(mPrints[i]) >= FramesToSettle)
                mKept[mPrints[i]] = graphics.TakesShadows(view[i]) ? mCatchers[i].Take(view[i], view) : null;
        if (mKept.Count == 0)
            return;
        graphics.Enter(Texture.Sized(ref mPicture, width, height));
        graphics.Clear(view.Camera);
        for (int i = 0; i < mPrints.Count; i++)
            if (Holds(i))
                graphics.Draw(view[i]);
        graphics.DrawSky(view);
    }
}
