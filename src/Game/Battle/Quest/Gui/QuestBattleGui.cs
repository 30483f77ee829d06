namespace Vantrel.Battle.Quest.Gui;

/// <summary>The screen of a quest battle.</summary>
public class QuestBattleGui() : BattleGui(new QuestHud(QuestHud.Symbol("mcMain")));
