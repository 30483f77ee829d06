using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The screen of a guild battle.</summary>
public class GvgBattleGui : BattleGui
{
    public GvgBattleGui()
    {
        _Hud = new GvgHud(MainSymbol("mcMain"));
        GuiLayers.Root_Hud.AddChild(_Hud);
    }
}
