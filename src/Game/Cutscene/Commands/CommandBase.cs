using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>
/// One step of a cut-scene script. An instant command does its work at once; a timed one begins, goes on for a number
/// of fixed steps and ends, and may hold back the commands after it meanwhile.
/// </summary>
[Unread("mStateFlag")]
public abstract partial class CommandBase : Component
{
    private const int BlockFlag = 1;
    private const int InstantFlag = 2;
    private const int SkipFlag = 4;
    private const int CommentOutFlag = 8;

    private int mStateFlag = -1;

    [Authored]
    private CutSceneScriptId mDynamicGameObjectId;

    [Authored]
    private Frame mDurationInFrames;

    [Authored]
    private bool mIsCommentOut;

    [Authored]
    private bool mIsFlaginitialized;

    [Authored]
    private bool mIsSkipInSkipMode;

    /// <summary>What the command is called, as a path of categories.</summary>
    public abstract string Name { get; }
    public abstract bool IsInstantCommand { get; }

    /// <summary>No later command begins until this one has ended.</summary>
    public virtual bool IsBlockCommand => false;
    public virtual bool IsEditableSkipFlag => true;
    public virtual bool DefaultIsSkipInSkipMode => true;

    public int StateFlag => mStateFlag;

    // The skip flag and the one above it; a script that was never loaded leaves nothing out.
    internal bool IsLeftOutBySkip => mStateFlag >= SkipFlag;

    /// <summary>The actor that the command is about.</summary>
    public CutSceneScriptId TargetGameObjectId
    {
        get => mDynamicGameObjectId;
        set => mDynamicGameObjectId = value;
    }

    public Frame DurationInFrames
    {
        get => mDurationInFrames;
        set => mDurationInFrames = value;
    }

    /// <summary>The command is switched off.</summary>
    public bool IsCommentOut
    {
        get => mIsCommentOut;
        set
        {
            mIsCommentOut = value;
            OnPrefabLoaded();
        }
    }

    /// <summary>The command is left out when the rest of its scene is skipped.</summary>
    public bool IsSkipInSkipMode
    {
        get => mIsSkipInSkipMode;
        set
        {
            mIsSkipInSkipMode = value;
            OnPrefabLoaded();
        }
    }

    public void OnPrefabLoaded()
    {
        mStateFlag = GetStateFlag();
        if (mIsFlaginitialized)
            return;
        mIsSkipInSkipMode = DefaultIsSkipInSkipMode;
        mIsFlaginitialized = true;
    }

    public int GetStateFlag() =>
        (IsBlockCommand ? BlockFlag : 0)
        | (IsInstantCommand ? InstantFlag : 0)
        | (mIsSkipInSkipMode ? SkipFlag : 0)
        | (mIsCommentOut ? CommentOutFlag : 0);

    /// <summary>The templates and other assets that have to be there before the script runs.</summary>
    public virtual IReadOnlyList<object>? GetLoadResource() => null;

    /// <summary>A special point of an actor; without bones, or for an unknown key, the actor's own place.</summary>
    public static Transform? FindChildObject(Thread thread, DynamicObjectIdWithChildKey point)
    {
        var actor = thread.GetDynamicTarget(point.TargetId);
        if (!actor.Exists())
            return null;
        var found = actor.Get<SpecialBoneDictionary>() is { } bones ? bones[point.ChildKey] : actor.Transform;
        return found.Exists() ? found : null;
    }
}
