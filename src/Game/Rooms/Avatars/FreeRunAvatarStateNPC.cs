/*
 * Drives dummies through a cycle of resting and acting. The base class counts the rest down in
 * OnUpdate and then calls Act once; the derived class has to see to it that Rest is called when
 * its act is over, or the dummy stays idle. Walks and turns do so through their finish callback,
 * gestures through the animator leaving the matching state.
 */
using Motion = Vantrel.Rooms.FreeRunAvatarModel.AnimationType;

namespace Vantrel.Rooms;

/// <summary>A dummy that rests, does something, and rests again once that is done.</summary>
internal abstract class FreeRunAvatarStateNPC : FreeRunAvatarState
{
    /// <summary>
    /// Null while the dummy acts, so no rest is counted then.
    /// </summary>
    private float? mWaitTime;

    protected FreeRunAvatarStateNPC(FreeRunAvatar avatar, float waitTime)
        : base(avatar) => Rest = () => mWaitTime = waitTime;

    /// <summary>Begins the next rest.</summary>
    protected Action Rest { get; }

    public override void OnStart() => Rest();

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (mWaitTime == null)
            return;
        mWaitTime -= App.Clock.Delta;
        if (mWaitTime > 0)
            return;
        // Cleared before Act, so that a Rest called from within it would not be wiped out.
        mWaitTime = null;
        Act();
    }

    protected abstract void Act();
}

/// <summary>Walks to and fro between the first two landing points.</summary>
internal sealed class FreeRunAvatarStateNPC_TypeB(FreeRunAvatar avatar) : FreeRunAvatarStateNPC(avatar, waitTime: 2)
{
    /// <summary>A colleague stands on the first point.</summary>
    private const float ElbowRoom = 2.6f;

    private bool mIsAtSecond;

    protected override void Act()
    {
        var first = Room.FieldManager.GetAvatarTransform(0).position;
        var second = Room.FieldManager.GetAvatarTransform(1).position;
        mIsAtSecond = !mIsAtSecond;
        // The way back ends 2.6 short of the first point: with points at 0 and 10 on a line, it
        // walks between 10 and 2.6.
        SetMovePosition(mIsAtSecond ? second : Scalars.MoveTowards(first, second, ElbowRoom), Rest);
    }
}

/// <summary>Turns a little to one side or the other.</summary>
internal sealed class FreeRunAvatarStateNPC_TypeC(FreeRunAvatar avatar) : FreeRunAvatarStateNPC(avatar, waitTime: 4)
{
    private const float MaxRotation = 60;

    protected override void Act()
    {
        float angle = Rotations.ToEuler(Model.Rotation).Y;
        // Noise from 0 to 1 is stretched to -60 to 60 degrees: 0.75 gives (1.5 - 1) * 60 = 30, so
        // a facing of 90 becomes 120.
        angle += (2 * Noise.Perlin(App.Clock.Time * angle, 0) - 1) * MaxRotation;
        SetMoveRotation(Rotations.AngleAxis(angle, Vector3.UnitY), Rest);
    }
}

/// <summary>Makes two gestures in turn.</summary>
internal abstract class FreeRunAvatarStateGesture(FreeRunAvatar avatar, Motion first, Motion second)
    : FreeRunAvatarStateNPC(avatar, waitTime: 3)
{
    /// <summary>
    /// Needs an entry for each motion a derived class passes in, as the lookup throws on a missing
    /// key.
    /// </summary>
    private static readonly Dictionary<Motion, string> sCheckAnimatorNameTable = new()
    {
        [Motion.Emotion_0] = "emotion0",
        [Motion.Emotion_2] = "emotion2",
    };

    private Motion? mLast;

    public override void OnStart()
    {
        base.OnStart();
        // Reaches only the animator behaviours that exist at this moment, so the model has to be
        // built before this state starts.
        Model.SetAnimatorStateExit(state =>
        {
            if (mLast is { } last && state.IsName(sCheckAnimatorNameTable[last]))
                Rest();
        });
    }

    /// <summary>
    /// Otherwise the animator would keep calling this state after its end.
    /// </summary>
    public override void OnDestroy() => Model.SetAnimatorStateExit(null);

    protected override void Act()
    {
        // Null at the start differs from first, so the first gesture is first, then second, then
        // first again.
        mLast = mLast == first ? second : first;
        Avatar.ChangeMotion(mLast.Value);
    }
}

internal sealed class FreeRunAvatarStateNPC_TypeD(FreeRunAvatar avatar)
    : FreeRunAvatarStateGesture(avatar, Motion.Emotion_0, Motion.Emotion_2);

internal sealed class FreeRunAvatarStateNPC_TypeE(FreeRunAvatar avatar)
    : FreeRunAvatarStateGesture(avatar, Motion.Emotion_2, Motion.Emotion_0);
