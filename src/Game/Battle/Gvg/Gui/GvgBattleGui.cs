using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The screen of a guild battle.</summary>
public class GvgBattleGui() : BattleGui(new GvgHud(MainSymbol("mcMain")));
