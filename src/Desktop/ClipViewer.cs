using System.Globalization;
using Vantrel.Runtime;
using Vantrel.Runtime.Clips;

namespace Vantrel.Desktop;

/// <summary>
/// Shows single symbols of the clip libraries, and shows them again whenever a library file changes. The arrow keys step
/// through the frames, Enter plays them.
/// </summary>
internal sealed class ClipViewer(string wish) : Component
{
    public static readonly string Folder = Path.Combine(Environment.GetEnvironmentVariable("VANTREL_CHECKOUT") ?? "", "content");

    private const int FramesBetweenLooks = 15;

    private readonly List<MovieClip> mShown = [];

    // Where the arrow keys have led, so that a changed library shows the same frames again.
    private int[] mFrames = [];
    private DateTime mChanged;

    public static void Open(string wish)
    {
        var viewer = new SceneObject("Clip viewer");
        viewer.Add<Camera>().Background = Colour.Parse("#8d86b8");
        viewer.Add<Stage>();
        viewer.Add(new ClipViewer(wish));
    }

    /// <summary>The library texts as they are in the working folder, so that a change shows without a new build.</summary>
    public static string? Read(string name) => WorkingFiles().Read(name);

    protected override void Start() => Show();

    protected override void Update()
    {
        if (App.Clock.Frame % FramesBetweenLooks == 0 && LastChange() > mChanged)
            Show();
        int step = (App.Input.IsDown(Key.Right) ? 1 : 0) - (App.Input.IsDown(Key.Left) ? 1 : 0);
        foreach (var clip in mShown)
        {
            if (step != 0)
                clip.CurrentFrame += step;
            if (App.Input.IsDown(Key.Enter))
                clip.PlayAll();
        }
        if (step == 0 || mShown.Count == 0)
            return;
        mFrames = [.. mShown.Select(clip => clip.CurrentFrame)];
        App.Log.Write($"frame {mFrames[0] - 1}");
    }

    // Several symbols are named as in a:x@4+b:y, the lowest first. What follows a question mark fills text fields by
    // their names and hides clips: a:x?txtTitle=Hello&mcNew=-
    private void Show()
    {
        mChanged = LastChange();
        var stage = Object.Require<Stage>();
        stage.Root.RemoveAllChildren();
        mShown.Clear();
        App.Clips.Unload([]);
        App.Clips.Forget();
        foreach (var part in wish.Split('+'))
        {
            var halves = part.Split('?', 2);
            var (path, frame) = halves[0].Split('@') is [var before, var after] ? (before, FrameOf(after)) : (halves[0], 0);
            var clip = App.Clips.Create(path.Replace(":", ".swf:"));
            clip.CurrentFrame = mShown.Count < mFrames.Length ? mFrames[mShown.Count] : frame + 1;
            if (halves is [_, var wishes])
                Fill(clip, ReadWishes(wishes));
            stage.Root.AddChild(clip);
            mShown.Add(clip);
        }
    }

    private static int FrameOf(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int frame))
            return frame;
        App.Log.Write($"'{text}' is no frame; expected a number, as in CommonPopup:mcMain@4.");
        return 0;
    }

    private static Dictionary<string, string> ReadWishes(string text) =>
        text.Split('&').Select(pair => pair.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[^1]);

    private static void Fill(DisplayContainer clip, Dictionary<string, string> wishes)
    {
        foreach (var child in clip.Children)
        {
            if (wishes.TryGetValue(child.Name, out var wish))
            {
                if (wish == "-")
                    child.Visible = false;
                else if (child is TextField text)
                    text.Text = wish.Replace("\\n", "\n");
                else if (child is MovieClip inner && int.TryParse(wish, out int frame))
                    inner.CurrentFrame = frame + 1;
            }
            if (child is DisplayContainer below)
                Fill(below, wishes);
        }
    }

    private static DateTime LastChange() => WorkingFiles().LastChange;

    private static ClipFiles WorkingFiles() => Directory.Exists(Folder) ? new(Folder) : ClipFiles.Installed;
}
