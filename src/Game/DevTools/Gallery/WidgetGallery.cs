using Vantrel.Gui;
using Vantrel.Logo;

namespace Vantrel.DevTools;

/// <summary>
/// Pages for developers that show the game's building blocks. It takes the place of the logo, so it signs in and fetches
/// bundles as the game does.
/// </summary>
public class WidgetGallery : LogoManager
{
    private Type mFirstPage = typeof(WidgetsPage);

    /// <summary>Every kind of page that there is, by name.</summary>
    public static IReadOnlyList<Type> Pages { get; } =
    [
        .. typeof(GalleryPage)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(GalleryPage)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal),
    ];

    /// <summary>The page that is shown; none before the gallery has signed in.</summary>
    public GalleryPage? Page { get; private set; }

    /// <summary>The page of a name such as "icons", or none.</summary>
    public static Type? PageNamed(string name) =>
        Pages.FirstOrDefault(page => page.Name.Equals(name + "Page", StringComparison.OrdinalIgnoreCase));

    /// <summary>The scenes with which a game starts into the gallery.</summary>
    public static SceneTable Scenes(Type firstPage) =>
        new()
        {
            [LoadingManager.SceneLogoName] = () =>
            {
                var root = new SceneObject(nameof(WidgetGallery)) { Tag = "SceneManager" };
                root.Add<LogoSceneManager>();
                root.Add<WidgetGallery>().mFirstPage = firstPage;
            },
        };

    public void Open(Type page)
    {
        var gui = ServiceLocator.Require<GuiManager>();
        gui.Reset();
        ResourceManager.Instance.DestroyResourceCategory((int)EResourceCategory.Common);
        GameManager.Instance.ResetMainCamera();
        Page = (GalleryPage)Activator.CreateInstance(page)!;
        gui.Root_Hud.AddChild(Page);
        gui.Root_CutIn.AddChild(MakeBar(page, Page.Title));
    }

    protected override void ShowSplashes() => WaitStartFirstRun();

    protected override void SendOn() => Open(mFirstPage);

    private FrameImage MakeBar(Type page, string title)
    {
        int index = Pages.Index().First(entry => entry.Item == page).Index;
        var bar = new FrameImage("WidgetGallery.swf:mcBar");
        bar.SetText("txtTitle", $"{title}  {index + 1}/{Pages.Count}");
        bar.BindButton("mcPrevBtn", () => Open(Pages[(index + Pages.Count - 1) % Pages.Count]));
        bar.BindButton("mcNextBtn", () => Open(Pages[(index + 1) % Pages.Count]));
        return bar;
    }
}
