using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>The names over the avatars. A label that has become free is used again.</summary>
public class FreeRunAvatarNameListWidget(string swfPrefix) : EmptyWidget
{
    /// <summary>Names and balloons hang so far above an avatar's feet.</summary>
    public static readonly Vector3 OffsetPosition = new(0, 3, 0);

    private const float NameMargin = 10,
        NameHeight = 28;

    private static readonly Colour sOfDummy = new(0.5f, 0.5f, 0.5f);

    private readonly List<FreeRunAvatarNametWidget> mWidgetList = [];
    private readonly NameStack mStack = new();

    public void AddAvatarName(FreeRunAvatar avatar)
    {
        if (mWidgetList.Find(label => label.TargetAvatar == null) is not { } free)
        {
            mWidgetList.Add(free = new FreeRunAvatarNametWidget(swfPrefix + "mc15AvatarName") { IsVisible = false });
            AddChild(free);
        }
        free.TargetAvatar = avatar;
        var (text, info) = (free.Bind<TextField>("txtMessage"), avatar.Information);
        text.Text = info.AvatarName;
        text.ResetColor();
        text.AddCharColor(0, info.AvatarName.Length - 1, info.IsDummy ? sOfDummy : Colour.Black);
        float width = Enumerable.Range(0, text.Text.Length).Sum(text.GetCharWidthAt) + NameMargin;
        mStack.Add(free, new Area(-width / 2, 0, width, NameHeight));
    }

    public void RemoveAvatarName(FreeRunAvatar avatar)
    {
        if (mWidgetList.Find(label => label.TargetAvatar == avatar) is not { } own)
            return;
        (own.TargetAvatar, own.IsVisible) = (null, false);
        mStack.Remove(own);
    }

    public void Update()
    {
        foreach (var label in mWidgetList)
        {
            if (label.TargetAvatar is not { } avatar)
                continue;
            label.IsVisible = avatar.IsDisplayRange;
            if (label.IsVisible)
                label.Position = FreeRunCamera.WorldToScreenPosition(avatar.Model.Footing.Position + OffsetPosition);
        }
        mStack.Arrange(App.Clock.UnscaledDelta);
    }

    private sealed class FreeRunAvatarNametWidget(string path) : FrameImage(path)
    {
        public FreeRunAvatar? TargetAvatar { get; set; }
    }
}
