using Vantrel.Battle.Quest;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Offers to go on with a battle that was interrupted. The back key leaves it for the next visit.</summary>
public class InterruptRetryQuestView : InterruptPopup
{
    public InterruptRetryQuestView()
        : base("mcPopupAccept5")
    {
        BindAnswer(Window + "btnGreen", SystemSound.Confirm, Resume);
        BindAnswer(Window + "mcRedBtn", SystemSound.Cancel, Decline);
    }

    private void Resume()
    {
        HidePopup();
        QuestEntry.Resume(onDropped: GiveUp);
    }

    private void Decline()
    {
        HidePopup();
        Messages.Ask("お知らせ", "消費APは回復しません\n宜しいですか？。", GiveUp, onNo: Show);
    }

    private void GiveUp()
    {
        QuestEntry.Drop();
        Calls.DoNotResumeBattle.Send();
        cbNextShowEvent?.Invoke();
    }
}

/// <summary>Tells of a draw whose result the player has not seen.</summary>
public class InterruptReceiveGachaView : InterruptPopup
{
    public InterruptReceiveGachaView()
        : base("mcPopupAccept4")
    {
        BindAnswer(Window + "btnGreen", SystemSound.Confirm, () => Destination.To(DestinationType.MenuGacha_HistoryPopup));
        BindAnswer(Window + "mcRedBtn", SystemSound.Open, ShowNext);
    }

    public override void ShowNext()
    {
        base.ShowNext();
        Calls.GachaDone.Send();
    }
}
