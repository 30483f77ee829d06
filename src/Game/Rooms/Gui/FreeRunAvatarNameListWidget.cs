/*
 * Labels each avatar on screen from a pool that grows on demand and never shrinks. A label is free
 * exactly while its TargetAvatar is null; adding an avatar claims such a label or creates one, and
 * removing it clears the target and hides the label. Update, which has to run after camera and
 * avatars have moved, then places the claimed labels.
 */
using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>The names over the avatars. A label that has become free is used again.</summary>
public class FreeRunAvatarNameListWidget(string swfPrefix) : EmptyWidget
{
    /// <summary>So far above an avatar's feet a name hangs.</summary>
    private static readonly Vector3 sOffsetPosition = new(0, 3, 0);

    private static readonly Colour sOfDummy = new(0.5f, 0.5f, 0.5f);

    private readonly List<FreeRunAvatarNametWidget> mWidgetList = [];

    public void AddAvatarName(FreeRunAvatar avatar)
    {
        if (mWidgetList.Find(label => label.TargetAvatar == null) is not { } free)
        {
            // Starts hidden, so that it does not show before Update has given it a position.
            free = new FreeRunAvatarNametWidget(swfPrefix + "mc15AvatarName") { IsVisible = false };
            mWidgetList.Add(free);
            AddChild(free);
        }
        free.TargetAvatar = avatar;
        var text = free.Bind<TextField>("txtMessage");
        var info = avatar.Information;
        text.Text = info.AvatarName;
        text.ResetColor();
        // The end index is inclusive: a name of five characters is coloured from 0 to 4.
        text.AddCharColor(0, info.AvatarName.Length - 1, info.IsDummy ? sOfDummy : Colour.Black);
    }

    public void RemoveAvatarName(FreeRunAvatar avatar)
    {
        if (mWidgetList.Find(label => label.TargetAvatar == avatar) is { } own)
            own.Free();
    }

    public void RemoveAvatarNameAll() => mWidgetList.ForEach(label => label.Free());

    public void Update()
    {
        foreach (var label in mWidgetList)
        {
            if (label.TargetAvatar is not { } avatar)
                continue;
            label.IsVisible = avatar.IsDisplayRange;
            // Only a visible label is projected; a hidden one keeps its old position until its
            // avatar is in display range again.
            if (label.IsVisible)
                label.Position = FreeRunCamera.WorldToScreenPosition(avatar.Model.Position + sOffsetPosition);
        }
    }

    private sealed class FreeRunAvatarNametWidget(string path) : FrameImage(path)
    {
        public FreeRunAvatar? TargetAvatar { get; set; }

        public void Free()
        {
            TargetAvatar = null;
            IsVisible = false;
        }
    }
}
