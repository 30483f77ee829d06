/*
 * Shows a picture of one player's dolls as they are at the moment of the call. PopupCharacter
 * fills the slots, the name, the sums and the side's colour, and only then opens the window.
 * Nothing here listens to the dolls, so later damage shows only after another call.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One player's dolls and their strength. A tap anywhere closes it.</summary>
public class GvgCharacterDetailPopupWidget : GvgPopup
{
    private readonly FrameImage mWindow;
    private readonly List<DollIcon_Private> mIconList;
    private readonly BackgroundWidget mTeamTag;

    public GvgCharacterDetailPopupWidget()
    {
        mWindow = Bind<FrameImage>("mcPopupDetailWin");
        mIconList = mWindow.LoadWidgetListByName<DollIcon_Private>("mcChaIconPosition");
        mTeamTag = mWindow.Bind<BackgroundWidget>("mcUserStatusWin00");
        Bind<FrameImage>(BackgroundName).OnMouseClickCallback += _ => this.Close();
    }

    protected override string BackgroundName => "mcColerDammy";

    public void PopupCharacter(BattleCharacter player)
    {
        var dolls = player.SlaveList;
        // Slots are reused from player to player: with three dolls, slots 0 to 2 are shown and the
        // rest hidden, whatever they held before.
        foreach (var (i, slot) in mIconList.Index())
            slot.IsVisible = i < dolls.Count;
        foreach (var (slot, doll) in mIconList.Zip(dolls))
            slot.AddIcon(doll);
        mWindow.SetText("txtName", player.Name);
        // Both sums run over the whole list, so fallen dolls count too, as does a doll for which
        // there is no slot.
        mWindow.SetNumber("txtAtkPoint", dolls.Sum(doll => doll.GetComponent<AttackableComponent>().AtkPoint));
        mWindow.SetNumber("txtDefPoint", dolls.Sum(doll => doll.GetComponent<DamageableComponent>().DefPoint));
        mTeamTag.RefreshColor(player.IsAlly());
        Show();
    }

    /// <summary>The place of one doll.</summary>
    private sealed class DollIcon_Private : FrameImage
    {
        /// <summary>
        /// Frames of the slot's own clip, chosen by whether the doll is dead.
        /// </summary>
        private const int Living = 0;
        private const int Fallen = 2;

        public void AddIcon(BattleCharacter doll)
        {
            Bind<FrameImage>("mcChaIcon_b_Position").ShowIcon(Icon.Item(GenericItemType.Cha_Icon_c, doll.GameObjectPrototypeId));
            CurrentFrame = doll.GetComponent<DamageableComponent>().IsDead ? Fallen : Living;
        }
    }

    /// <summary>The colour of the player's side.</summary>
    private sealed class BackgroundWidget : FrameImage
    {
        public void RefreshColor(bool isFriend)
        {
            // Both are set each time, so that exactly one colour is left from the previous
            // player's.
            SetVisible("mcUserStatusWinBlue", isFriend);
            SetVisible("mcUserStatusWinRed", !isFriend);
        }
    }
}
