using System.Runtime.ExceptionServices;

namespace Vantrel.Runtime.Clips;

/// <summary>Artwork at which several threads paint, each at another band of it.</summary>
internal sealed class Painting
{
    private readonly Region mRegion;
    private readonly PaintJob[] mBands;
    private readonly TexturePatch[] mPatches;
    private int mDone;
    private Exception? mFault;

    public Painting(PaintJob job)
    {
        mRegion = job.Region;
        mBands = [.. job.Split()];
        mPatches = new TexturePatch[mBands.Length];
    }

    public int Bands => mBands.Length;

    /// <summary>Paints one band; true when no other is left.</summary>
    public bool Paint(int band)
    {
        try
        {
            mPatches[band] = mBands[band].Run();
        }
        catch (Exception fault)
        {
            mFault = fault;
        }
        if (Interlocked.Increment(ref mDone) < Bands)
            return false;
        if (mFault == null)
            mRegion.Solid = SolidPart.Of(mPatches);
        return true;
    }

    /// <summary>Lets the device have the pixels, and returns how many bytes they are. What has failed stays empty.</summary>
    public int HandOver()
    {
        mRegion.IsPainted = true;
        if (mFault is { } fault)
        {
            if (!App.Survives(fault, "Artwork could not be drawn"))
                ExceptionDispatchInfo.Throw(fault);
            return 0;
        }
        foreach (var patch in mPatches)
            mRegion.Texture.Add(patch);
        App.Graphics.Prepare(mRegion.Texture);
        return mPatches.Sum(static patch => patch.Pixels.Length);
    }
}
