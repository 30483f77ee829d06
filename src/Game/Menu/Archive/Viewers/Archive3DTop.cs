/*
 * Shows a doll or enemy model on the shared stand and lets the arrows choose a motion for it.
 * Request asks the stand for the model; once it is loaded, the touch area receives it, the motions
 * are offered by name and the screen appears. A tap then plays the motion at the current arrow
 * index. Clear drops the model from the touch area and the stand, after which a late load no
 * longer opens the screen.
 */
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Localize.ArchiveLocalizeKey;

namespace Menu;

/// <summary>The model of a doll or an enemy: a drag turns it, and a tap plays the chosen motion.</summary>
public sealed class Archive3DTop : AbstractArchiveResourceTop
{
    private static readonly Vector3 sModelPlace = new(0, -0.3f, 2.8f);

    /// <summary>
    /// Attack and damage are shared by both lists, though at different places: damage is fourth for
    /// a doll and second for an enemy.
    /// </summary>
    private static readonly Motion sAttack = new(Archive3DAttack1, AnimatorKey.Attack, 1);
    private static readonly Motion sDamage = new(ArchiveDamage, AnimatorKey.Damage, 0);

    /// <summary>
    /// The order is that of the arrows and marks. The base class offers no more than six things,
    /// and this list fills all six, so a seventh motion could not be reached.
    /// </summary>
    private static readonly Motion[] sDollMotions =
    [
        sAttack,
        new(Archive3DAttack2, AnimatorKey.Attack1, 1),
        new(Archive3DAttack3, AnimatorKey.Attack2, 1),
        sDamage,
        new(Archive3DSkill, AnimatorKey.SkillAttack, 2),
        new(Archive3DWin, AnimatorKey.Win, 0),
    ];

    private static readonly Motion[] sDebriMotions = [sAttack, sDamage, new(Archive3DSkill, AnimatorKey.EnemySkill, 2)];

    private readonly ModelRotationControlerWidget mTouchArea;

    public Archive3DTop()
    {
        mTouchArea = Bind<ModelRotationControlerWidget>(TouchArea);
        // The index fits because Offer was given the same list. At index 1 a doll plays its second
        // attack, and an enemy its damage motion.
        mTouchArea.OnMouseClickCallback += _ => Motions[arrowBtnCount].Play(mTouchArea.gameObj);
    }

    private static Motion[] Motions => Selection.archiveType == ArchiveType.DEBRI ? sDebriMotions : sDollMotions;

    public override void Clear()
    {
        base.Clear();
        mTouchArea.gameObj = null;
        // Asks with Get and not Require, so clearing also works where the manager is not
        // registered.
        ServiceLocator.Get<ArchiveManeger>()?.Stand.Clear();
    }

    protected override void Request() =>
        Manager.Stand.Show(
            Selection.archiveType,
            Selection.modelId,
            sModelPlace,
            model =>
            {
                mTouchArea.gameObj = model;
                // Every motion is offered as open, so no mark here shows a lock.
                Offer(Motions.Select(motion => (DisplayText.Of(motion.Caption), true)));
                Appear();
            }
        );

    protected override void OnBackBtn() => Manager.GetArchiveCharaDetailTop().OpenPopUp();

    private sealed record Motion(ArchiveLocalizeKey Caption, int Trigger, int State)
    {
        public void Play(SceneObject? model)
        {
            var animator = model?.GetInChildren<Animator>();
            // The state is set before the trigger, so that a transition started by the trigger
            // already finds the right value. Without a model or an animator nothing happens.
            animator?.SetInteger(AnimatorKey.CurrentState, State);
            animator?.SetTrigger(Trigger);
        }
    }
}
