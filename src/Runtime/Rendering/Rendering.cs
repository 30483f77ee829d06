using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>Draws one frame: every camera by depth.</summary>
internal sealed class Rendering(GameRuntime game)
{
    private readonly List<Camera> mByDepth = [];

    public void DrawFrame()
    {
        var device = game.Platform.Graphics;
        device.BeginFrame(game.Screen);
        SortByDepth();
        foreach (var camera in mByDepth) device.Draw(camera);
        if (device.IsVisible)
            foreach (var stage in Stage.All) device.Draw(stage.DrawPicture());
        device.EndFrame();
    }

    // Cameras of equal depth keep their order, and a frame allocates nothing.
    private void SortByDepth()
    {
        mByDepth.Clear();
        foreach (var camera in Camera.All)
        {
            int place = mByDepth.Count;
            while (place > 0 && mByDepth[place - 1].Depth > camera.Depth) place--;
            mByDepth.Insert(place, camera);
        }
    }
}
