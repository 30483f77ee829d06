/*
 * Draws a frame in three layers: cameras below the clips, then the pictures of the stages, then
 * the remaining cameras. DrawFrame sorts the cameras first, and its two DrawUpTo calls pass one
 * position along that list, so the second goes on where the first stopped. Draw handles one camera
 * with its effects and hooks, and a failure that the game survives costs only the rest of that
 * camera's work.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>Draws one frame: every camera by depth, each with its hooks and effects.</summary>
internal sealed class Rendering(GameRuntime game)
{
    private readonly List<Camera> mByDepth = [];

    public void DrawFrame()
    {
        var device = game.Platform.Graphics;
        device.BeginFrame(game.Screen);
        SortByDepth();
        var lowest = device.IsVisible ? Stage.All.FirstOrDefault() : null;
        // Comes before the cameras because IsHeld, which Draw reads, is taken from this picture.
        // With an invisible device or no stage it is null, and nothing is held.
        var clips = lowest?.DrawPicture();
        game.Screen.IsHeld = clips is { IsLast: true };
        if (clips != null && !HasImageEffects())
            device.Foresee(clips);
        int next = DrawUpTo(Camera.AboveClips, 0);
        game.Screen.IsWhole = true;
        if (device.IsVisible)
            foreach (var stage in Stage.All)
            {
                // The lowest stage has its picture from above, so it is not asked twice. A single
                // picture that is not whole clears IsWhole for the frame.
                var picture = stage == lowest ? clips! : stage.DrawPicture();
                game.Screen.IsWhole &= picture.IsWhole;
                device.Draw(picture);
            }
        game.Screen.FramesToPage--;
        game.Screen.FramesToScene--;
        DrawUpTo(float.PositiveInfinity, next);
        device.EndFrame();
    }

    public void Draw(Camera camera)
    {
        try
        {
            DrawnComponent.Tell(camera);
            // A camera with its own target draws even while the screen is covered or held. The
            // hooks below run in either case.
            if (camera.TargetTexture != null || game.Screen is { IsCovered: false, IsHeld: false })
                DrawWithEffects(camera);
            var parts = camera.Object.Components;
            for (int i = 0; i < parts.Count; i++)
                if (parts[i] is IAfterRender listener && parts[i].IsActiveAndEnabled)
                    listener.OnPostRender(camera);
        }
        catch (Exception error) when (game.Survives(error, $"The camera {camera.Object} failed")) { }
    }

    private void DrawWithEffects(Camera camera)
    {
        game.Platform.Graphics.Draw(camera);
        var parts = camera.Object.Components;
        // The picture is captured anew for each effect, in the order of the components.
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is IImageEffect effect && parts[i].IsActiveAndEnabled)
                effect.OnRenderImage(game.Platform.Graphics.Capture(camera.TargetTexture), camera.TargetTexture);
    }

    /// <summary>Whether anything is painted from the whole picture, what clips hide of it included.</summary>
    private bool HasImageEffects()
    {
        foreach (var camera in mByDepth)
        {
            var parts = camera.Object.Components;
            for (int i = 0; i < parts.Count; i++)
                if (camera.TargetTexture == null && parts[i] is IImageEffect && parts[i].IsActiveAndEnabled)
                    return true;
        }
        return false;
    }

    /// <summary>Draws the cameras below a depth, from one of them on; returns the first that is left.</summary>
    private int DrawUpTo(float depth, int next)
    {
        // A camera at exactly this depth is left for the next call; disabled ones are passed
        // without drawing.
        for (; next < mByDepth.Count && mByDepth[next].Depth < depth; next++)
            if (mByDepth[next].IsActiveAndEnabled)
                Draw(mByDepth[next]);
        return next;
    }

    // Cameras of equal depth keep their order, and a frame allocates nothing.
    private void SortByDepth()
    {
        mByDepth.Clear();
        foreach (var camera in Camera.All)
        {
            int place = mByDepth.Count;
            // With depths 2, 1, 2 the 1 steps before the first 2, and the last 2 stops behind it.
            while (place > 0 && mByDepth[place - 1].Depth > camera.Depth)
                place--;
            mByDepth.Insert(place, camera);
        }
    }
}
