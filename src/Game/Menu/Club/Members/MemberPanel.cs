using Vantrel.Gui;

namespace Menu;

/// <summary>The buttons that a member's row can have, by the number in their names.</summary>
public enum PanelBtnModeType
{
    Assignment,
    ChangeMaster,
    Expulsion,
    Secession,
    CancelMaster,
    Approval,
    Rejection,
}

/// <summary>The row of members and applicants: it has room for two buttons, one above the other.</summary>
public abstract class MemberPanel() : PlayerPanel("MenuClub.swf:mcPnlMember", new Parts())
{
    protected static string PathOf(PanelBtnModeType button) =>
        $"mcPnlBtn0{(button is PanelBtnModeType.Expulsion or PanelBtnModeType.Rejection ? 1 : 0)}/mcPnlBtn{(int)button}";

    protected void ShowOnly(PanelBtnModeType? upper, PanelBtnModeType? lower)
    {
        foreach (var button in Enum.GetValues<PanelBtnModeType>())
            Bind<ButtonWidget>(PathOf(button)).IsVisible = button == upper || button == lower;
    }
}
