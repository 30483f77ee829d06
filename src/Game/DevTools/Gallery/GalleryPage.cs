using System.Collections;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>
/// One page of the gallery, which finds it by its class. It is made when it is opened and destroyed when it is left.
/// The gallery's bar covers the topmost 90 pixels.
/// </summary>
public abstract class GalleryPage(string title, string symbol) : FrameImage(symbol)
{
    private Host? mHost;

    public string Title => title;

    private Host Keeper => mHost ??= new SceneObject(GetType().Name).Add<Host>();

    /// <summary>Runs a routine for as long as the page is shown.</summary>
    protected void Run(IEnumerator routine) => Keeper.StartRoutine(routine);

    protected override void OnDestroy()
    {
        mHost?.Object.Destroy();
        base.OnDestroy();
    }

    private sealed class Host : Component;
}
