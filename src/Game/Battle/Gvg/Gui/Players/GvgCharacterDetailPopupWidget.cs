using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One player's dolls and their strength. A tap anywhere closes it.</summary>
public class GvgCharacterDetailPopupWidget : GvgPopup
{
    private const int Living = 0,
        Fallen = 2;

    private FrameImage mWindow = null!;
    private List<FrameImage> mIconList = [];

    protected override string BackgroundName => "mcColerDammy";

    public void PopupCharacter(BattleCharacter player)
    {
        var dolls = player.SlaveList;
        foreach (var (i, slot) in mIconList.Index())
            slot.IsVisible = i < dolls.Count;
        foreach (var (slot, doll) in mIconList.Zip(dolls))
        {
            slot.Bind<FrameImage>("mcChaIcon_b_Position")
                .ShowIcon(Icon.Item(GenericItemType.Cha_Icon_c, doll.GameObjectPrototypeId));
            slot.CurrentFrame = doll.GetComponent<DamageableComponent>().IsDead ? Fallen : Living;
        }
        mWindow.SetText("txtName", player.Name);
        mWindow.SetNumber("txtAtkPoint", dolls.Sum(doll => doll.GetComponent<AttackableComponent>().AtkPoint));
        mWindow.SetNumber("txtDefPoint", dolls.Sum(doll => doll.GetComponent<DamageableComponent>().DefPoint));
        mWindow.SetVisible("mcUserStatusWin00/mcUserStatusWinBlue", player.IsAlly());
        mWindow.SetVisible("mcUserStatusWin00/mcUserStatusWinRed", !player.IsAlly());
        Show();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mWindow = Bind<FrameImage>("mcPopupDetailWin");
        mIconList = mWindow.LoadWidgetListByName<FrameImage>("mcChaIconPosition");
        Bind<FrameImage>(BackgroundName).OnMouseClickCallback += _ => this.Close();
    }
}
