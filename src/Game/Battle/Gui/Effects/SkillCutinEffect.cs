/*
 * Shows a skill's name on one of two banners and hides the other. Play picks the banner by team,
 * sets the text and starts the animation, whose end sends the whole effect back to the pool.
 */
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The banner with the name of a skill: one kind for the player's side, one for the other.</summary>
public sealed class SkillCutinEffect : PooledEffect<SkillCutinEffect>, IEffectKind
{
    private const string NamePath = "mcSkillNameTextField/mcSkillNameTextField";

    private readonly List<AnimationWidget> mAnimationList;

    public SkillCutinEffect()
    {
        mAnimationList = LoadWidgetListByName<AnimationWidget>("mcSkillCutin");
        foreach (var side in mAnimationList)
            side.OnAnimationFinishedCallback += OnAnimationFinished;
    }

    public static string SWFPath => BattleGui.EffectSymbol("mcSkillCutin");
    public static int PoolSize => 10;

    public static Widget LayerOf(GuiManager gui) => gui.Root_CutIn;

    public static void Release() => DestroyPool();

    public void Play(int modelId, int buddyCutinId, int teamId, string skillName)
    {
        // Equal team ids give 0 and the ids 0 and 1 give 1, so the local player's own side has the
        // first banner whichever team that is. Without a battle it is the first too.
        var side = mAnimationList[BattleManager.Instance is { } battle ? teamId ^ battle.LocalPlayerId.TeamId : 0];
        foreach (var animation in mAnimationList)
            animation.IsVisible = animation == side;
        side.SetText(NamePath, skillName);
        side.PlayAnimation(0, LastFrame);
    }

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        // Empties both banners, so a pooled effect keeps no old name.
        mAnimationList.ForEach(side => side.SetText(NamePath, ""));
    }
}
