/*
 * Cut scene commands that show banners for links, drives and skills during an attack. The first
 * two take their result from the thread's shared data and show nothing when it is missing, while
 * the skill banner looks up the skill of the acting character by a shared id. The last two
 * commands draw nothing themselves.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Shows the dolls of a chain with the burst points that each has earned.</summary>
public sealed class PlayLinkCutinEffect : InstantCommand
{
    public static readonly string StaticName = "Battle/Play Link Cutin Effect";

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        var link = thread.GetSharedData<ILinkResultData?>(SharedDataKey.LinkResultData, null);
        if (link == null || link._DriveEffectCutinId == DriveEffectCutinId.None)
            return;
        // A doll may appear in the chain more than once but is shown once. The points are built
        // from this same list, so both lists match by position; a doll without a result gets 0.
        var dolls = link.DollList.Distinct().ToList();
        DriveCutinEffect.PlayLinkCutin(
            link._DriveEffectCutinId,
            dolls,
            dolls.ConvertAll(doll => link.GetLinkDriveResultData(doll)?.SmashPoint ?? 0)
        );
    }
}

/// <summary>Announces the drive of an attack, and a critical hit.</summary>
public sealed class PlayNormalAttackCutinEffect : InstantCommand
{
    public static readonly string StaticName = "Battle/Play Normal Attack Cutin Effect";

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (thread.GetSharedData<IDriveResultData?>(SharedDataKey.NormalAttackData, null) is { } drive)
            DriveCutinEffect.PlayDriveCutin(drive.DriveType, drive.IsCritical);
    }
}

/// <summary>Shows the name of the skill that the actor uses, and lets it call.</summary>
public sealed class PlaySkillCutinEffect : InstantCommand
{
    public static readonly string StaticName = "Battle/Play Skill Cutin Effect";

    private const int TestModelId = 1008;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        // Without a battle character on the target, a sample banner is played, so the command
        // still shows something outside a battle.
        if (data.TargetObject?.Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter is not { } user)
        {
            SkillCutinEffect.Create().Play(TestModelId, 0, 0, "Test Skill Name");
            return;
        }
        var skills = user.GetComponent<SkillComponent>();
        // A thread without a skill id looks for id 0. A negative index means that the character
        // does not have the skill.
        int index = skills.FindSkill(thread.GetSharedData(SharedDataKey.PlaySkillId, 0));
        // Only active skills get a banner; for others neither voice nor name is played.
        if (index < 0 || skills.GetSkill(index) is not Skill_Active skill)
            return;
        data.TargetObject.Get<VoiceComponent>()?.Play(skill.VoiceId);
        // Only a doll can bring a buddy into the cut-in; other characters pass 0.
        SkillCutinEffect
            .Create()
            .Play(user.GameObjectPrototypeId, (user as BattleCharacter_Doll)?.BuddyCutinId ?? 0, user.TeamId, skill.Name);
    }
}

/// <summary>Does nothing; scripts may still hold it.</summary>
[Unread("mPrefab", "mSkillId", "mHasParent", "mParentIdWithChildKey")]
public sealed class PlaySkillCutin : InstantCommand
{
    public static readonly string StaticName = "Skill/ PlaySkillCutin";

    public override string Name => StaticName;
}

/// <summary>Only lasts its duration.</summary>
public sealed class PlayGvgNormalAttackCutin : CommandBase
{
    public static readonly string StaticName = "Vantrel/Gvg/PlayNormalAttackCutin";

    public override string Name => StaticName;
    /// <summary>
    /// The command has no work of its own, so it must not count as instant if the script is to wait
    /// for its duration.
    /// </summary>
    public override bool IsInstantCommand => false;
}
