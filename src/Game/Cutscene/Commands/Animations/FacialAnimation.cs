/*
 * Switches faces to an authored face id in the single step that reaches the command. The base
 * command looks for one face component on the target, while the derived one passes the same change
 * over a list gathered from the children. Without a target, both do nothing.
 */
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Changes the expression of an actor's face.</summary>
public class FacialAnimation : InstantCommand
{
    public static readonly string StaticName = "Animation/Facial Animation";

    [Authored]
    private int mFaceId;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        Change(data.TargetObject?.Get<BaseUvFacialAnimation>());

    protected void Change(BaseUvFacialAnimation? face) => face?.ChangeAnimeId(mFaceId);
}

/// <summary>Changes the expression of every face below an actor, inactive ones too.</summary>
public sealed class FacialAnimation_ApplyChildren : FacialAnimation
{
    public static new readonly string StaticName = "Animation/Facial Animation Apply children";

    public override string Name => StaticName;

    /// <summary>
    /// Replaces the base lookup instead of adding to it.
    /// </summary>
    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        data.TargetObject?.GetAllInChildren<BaseUvFacialAnimation>(inactiveToo: true).ForEach(Change);
}
