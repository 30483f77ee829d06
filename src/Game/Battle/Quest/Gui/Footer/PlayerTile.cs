using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>The player's own skill: its gauge while that fills, a button when it is ready, a label when it is used up.</summary>
public class PlayerTile : FrameImage
{
    public void Refresh()
    {
        var skill = LocalSide.OwnSkill;
        bool hasSkill = skill.GetSkillCount() > 0;
        bool isReady = hasSkill && skill.CanUseSkill;
        Bind<ProgressBar>("mcVantrelBar").Progress = skill.SkillGauge;
        SetVisible("mcVantrelBar", hasSkill && !isReady);
        SetVisible("mcVantrelBarEnd", hasSkill && skill.UsageCount >= skill.UsageMaxCount);
        SetVisible("mcVantrelBtn", isReady);
        SetVisible("mcVantrelEffect", isReady);
    }
}
