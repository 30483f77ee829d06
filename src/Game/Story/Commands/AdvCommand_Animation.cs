using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Clips;

namespace Vantrel.Adventure;

/// <summary>Plays a clip once, or from a frame on over and over until the player taps.</summary>
public class AdvCommand_Animation(AnimationWidget clip, bool isBackwards = false, int loopFrom = AdvCommand_Animation.NoLoop)
    : AdvCommand
{
    public const int NoLoop = -1;

    private bool mIsLooping;
    private bool mIsFinished;

    public override bool IsFinished => mIsFinished;

    public override bool IsEndable => mIsFinished || mIsLooping;

    protected AnimationWidget Clip => clip;

    private int EndFrame => isBackwards ? 0 : FrameImage.LastFrame;

    /// <summary>A library without a symbol stands for its mcMain.</summary>
    public static string PathOf(string linkageName) => linkageName.Contains('.') ? linkageName : linkageName + ".swf:mcMain";

    public override void OnBegin()
    {
        clip.OnAnimationFinishedCallback += OnAnimationLoop;
        clip.PlayAnimation(isBackwards ? FrameImage.LastFrame : 0, EndFrame);
    }

    // A clip stands still while nobody sees it, and would hold the turn for ever.
    public override void Update()
    {
        if (!mIsFinished && !mIsLooping && !IsSeen())
            GotoTurnEnd();
    }

    public override void OnTurnEnding()
    {
        if (mIsLooping)
            GotoTurnEnd();
    }

    public override void GotoTurnEnd()
    {
        clip.CurrentFrame = EndFrame;
        Finish();
    }

    protected static AnimationWidget CreateAnimationWidget(string linkageName, Vector2 position) =>
        new(PathOf(linkageName)) { Position = position, MouseChildrenEnabled = false };

    protected virtual void OnAnimationFinished() { }

    // Whoever has just come is transparent for the first frame of her fade, and counts as seen.
    private bool IsSeen()
    {
        for (var at = clip.mDisplayObject; at != null; at = at.Parent)
            if (!at.Visible || at is { Alpha: 0, Parent: not MovieClip { PlayState: not PlayState.Stopped } })
                return false;
        return clip.IsOnStage;
    }

    private void OnAnimationLoop(AnimationWidget widget)
    {
        if (loopFrom < 0 || loopFrom == EndFrame)
            Finish();
        else
        {
            mIsLooping = true;
            clip.PlayAnimation(loopFrom, EndFrame);
        }
    }

    private void Finish()
    {
        if (mIsFinished)
            return;
        mIsFinished = true;
        clip.OnAnimationFinishedCallback -= OnAnimationLoop;
        OnAnimationFinished();
    }
}

/// <summary>Shakes whoever stands in a place. Scripts have no number for it.</summary>
public sealed class AdvCommand_ShakeCharacter(AdvCharacterWidget slot) : AdvCommand_Animation(slot.ShakeAnimation);

/// <summary>Lets the background come out of a colour, or sink into one and go.</summary>
public sealed class AdvCommand_FadeBackground(AdvCommandData_FadeBackground data, bool isIn)
    : AdvCommand_Animation(Scenery.FadeAnimation, isIn)
{
    private readonly bool mIsOut = !isIn;

    public override void OnBegin()
    {
        if (data.IsKeepColor == 0)
            Scenery.SetFadeColor(IntToColor(data.Color));
        base.OnBegin();
    }

    protected override void OnAnimationFinished()
    {
        if (mIsOut)
            Scenery.DeleteBackground();
    }
}

/// <summary>Plays a clip on the plain picture of the background.</summary>
public sealed class AdvCommand_PlayBackgroundSwf(AdvCommandData_PlayBackgroundSwf data)
    : AdvCommand_Animation(
        CreateAnimationWidget(data.LinkageName, data.Position),
        data.IsBackwards != 0,
        data.IsLoop != 0 ? data.LoopFrom : NoLoop
    )
{
    public override void OnBegin()
    {
        Scenery.CurrentBgWidget.AddChild(Clip);
        base.OnBegin();
    }

    public override void OnEnd() => Clip.RemoveFromParent();

    protected override void OnAnimationFinished() => Clip.RemoveFromParent();
}
