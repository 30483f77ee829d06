namespace Vantrel.Cutscene
{
    /// <summary>Puts an actor where its author wants it when the script is cut short.</summary>
    public abstract class ScriptFinalizeCommandBase : Component
    {
        [Authored] private bool mIsSkipped;
        [Authored] private CutSceneScriptId mDynamicGameObjectId;

        public abstract string Name { get; }

        /// <summary>The command is switched off.</summary>
        public bool IsSkipped => mIsSkipped;
        public CutSceneScriptId TargetGameObjectId => mDynamicGameObjectId;

        public void DoExecute(Thread thread) => OnExecute(thread);

        protected virtual void OnExecute(Thread thread) { }

        protected Transform? FindActor(Thread thread) =>
            thread.GetDynamicTarget(TargetGameObjectId) is { IsAlive: true } actor ? actor.Transform : null;
    }
}

namespace Vantrel.Cutscene.FinalizeCommand
{
    /// <summary>Does nothing.</summary>
    public sealed class Null : ScriptFinalizeCommandBase
    {
        public static readonly string StaticName = "Null";

        public override string Name => StaticName;
    }

    /// <summary>Sets an actor's position below its parent.</summary>
    public sealed class SetPosition : ScriptFinalizeCommandBase
    {
        public static readonly string StaticName = "Transform/Set Position";

        [Authored] private CssPosition mCssPosition = new();

        public override string Name => StaticName;

        protected override void OnExecute(Thread thread)
        {
            if (FindActor(thread) is { } actor) actor.LocalPosition = mCssPosition.GetPosition(thread.Process);
        }
    }

    /// <summary>Sets an actor's rotation below its parent.</summary>
    public sealed class SetRotation : ScriptFinalizeCommandBase
    {
        public static readonly string StaticName = "Transform/Set Rotation";

        [Authored] private CssRotation mCssRotation = new();

        public override string Name => StaticName;

        protected override void OnExecute(Thread thread)
        {
            if (FindActor(thread) is { } actor) actor.LocalEulerAngles = mCssRotation.GetRotation(thread.Process);
        }
    }
}
