using Vantrel.DevTools;
using Vantrel.Tests.Net;

namespace Vantrel.Tests.Gui;

/// <summary>A whole game that has signed in and shows one page of the gallery.</summary>
public sealed class GalleryGame<TPage> : IDisposable where TPage : GalleryPage
{
    public GalleryGame() => Game.PlayUntil(() => NetGame.Find<TPage>() != null);

    public NetGame Game { get; } = new("ready", isWhole: true, scenes: WidgetGallery.Scenes(typeof(TPage)));
    public WidgetGallery Gallery => VantrelSceneManager.CurrentScene!.Get<WidgetGallery>()!;
    public TPage Page => (TPage)Gallery.Page!;

    public void Dispose() => Game.Dispose();
}
