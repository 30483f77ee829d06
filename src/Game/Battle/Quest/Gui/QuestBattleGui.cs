using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>The screen of a quest battle.</summary>
public class QuestBattleGui : BattleGui
{
    public QuestBattleGui()
    {
        _Hud = new QuestHud(QuestHud.Symbol("mcMain"));
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(_Hud);
    }
}
