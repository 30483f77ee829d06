using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>The balloons over a field: one for each who speaks, and where there are too many, the oldest gives way.</summary>
public class ChatBalloonListWidget : EmptyWidget
{
    public const int MaxBalloon = 15;
    public const int MaxPlanes = 3;

    /// <summary>What stands for nobody among the ids.</summary>
    public const long Nobody = -1;

    private const float MaxDispRange = 30;
    private const float AtTheEye = 0.001f;

    /// <summary>So far above their speaker's feet balloons hang.</summary>
    private static readonly Vector3 sOffsetPosition = new(0, 3, 0);

    private readonly BalloonData[] mBalloonArray = new BalloonData[MaxBalloon];
    private long mIndex;

    public ChatBalloonListWidget(string path = ChatBalloonWidget.SwfPath)
    {
        for (int i = 0; i < MaxBalloon; i++)
        {
            mBalloonArray[i] = new(new ChatBalloonWidget(path));
            AddChild(mBalloonArray[i].Widget);
        }
    }

    /// <summary>Whether a place is in a camera's picture, and near enough for names and balloons.</summary>
    public static bool CheckDispRange(Camera camera, Vector3 position)
    {
        if (Vector3.Distance(camera.Transform.Position, position) > MaxDispRange)
            return false;
        var clip = Vector4.Transform(new Vector4(position, 1), camera.View * camera.Projection);
        if (MathF.Abs(clip.W) <= AtTheEye)
            return true;
        return Vector4.Abs(clip / clip.W) is { X: <= 1, Y: <= 1, Z: <= 1 };
    }

    /// <param name="id">Whose balloon it is. What he says next takes its place.</param>
    /// <param name="position">Where he stands.</param>
    public void AddBalloon(long id, Vector3 position, string message) => Take(id).Open(message, position + sOffsetPosition);

    public void AddBalloon(long id, Vector3 position, StampId stamp)
    {
        var balloon = Take(id);
        balloon.Open(PictureFor(balloon, stamp), position + sOffsetPosition);
    }

    public void UpdatePosition(long id, Vector3 position) => GetBalloonData(id)?.SetPosition(position + sOffsetPosition);

    /// <summary>The balloon that somebody speaks in now.</summary>
    public ChatBalloonWidget? GetBalloonData(long id)
    {
        // A search with a condition of its own would allocate, for each speaker in each frame.
        foreach (var balloon in mBalloonArray)
            if (balloon.Widget.IsActive && balloon.Id == id)
                return balloon.Widget;
        return null;
    }

    /// <summary>Who speaks in a balloon.</summary>
    public long GetPlayerId(int index) =>
        index is >= 0 and < MaxBalloon && mBalloonArray[index].Widget.IsActive ? mBalloonArray[index].Id : Nobody;

    public virtual void Update()
    {
        foreach (var balloon in mBalloonArray)
        {
            if (!balloon.Widget.IsActive)
                continue;
            balloon.Widget.Update();
            balloon.Widget.IsVisible = balloon.Widget.IsActive && IsInSight(balloon.Id, balloon.Widget);
        }
    }

    protected virtual PictureLoad PictureFor(ChatBalloonWidget balloon, StampId stamp) =>
        done => ResourceManager.Instance.GetStampIconAsync(stamp.SetId, stamp.ImageNo, done);

    protected virtual bool IsInSight(long id, ChatBalloonWidget balloon) =>
        Camera.Main is { } camera && CheckDispRange(camera, balloon.TargetPosition);

    /// <summary>The balloon for what somebody says now.</summary>
    protected virtual ChatBalloonWidget Take(long id)
    {
        var balloon =
            Array.Find(mBalloonArray, balloon => balloon.Widget.IsActive && balloon.Id == id)
            ?? Array.Find(mBalloonArray, balloon => !balloon.Widget.IsActive)
            ?? mBalloonArray.OrderBy(balloon => balloon.Index).First();
        balloon.Id = id;
        balloon.Index = mIndex++;
        // The newest lies on top.
        balloon.Widget.RemoveFromParent();
        AddChild(balloon.Widget);
        return balloon.Widget;
    }

    private sealed class BalloonData(ChatBalloonWidget widget)
    {
        public ChatBalloonWidget Widget => widget;
        public long Id { get; set; } = Nobody;

        /// <summary>The larger, the later it was opened.</summary>
        public long Index { get; set; }
    }
}
