/*
 * Asks the player to confirm a draw by points, gems or ticket, or tells him why it cannot be made.
 * Each opening method prepares a text, a flag that says whether the draw can be paid for, and a
 * request, and Open shows them and ties the request to the OK button. Send starts the request, and
 * its answer goes to OnPutResult. The popup is reused, so Open resets the buttons and the
 * navigator every time.
 */
using GameEngine.SharedData;
using Vantrel.Records;

namespace Menu;

/// <summary>Tells what a draw costs or why it cannot be made, and asks for it.</summary>
public class GachaConfirmPopup : GachaConfirmation
{
    private Action? mClosePopupEvent;

    public GachaConfirmPopup()
    {
        Window.SetVisible("Txt_Win01", false);
        Window.SetVisible("Txt_Win02", false);
        Window.BindButton("mc00Btn00_Cancel01", ClosePopup);
        Window.BindButton("mc00Btn00_Cancel02", ClosePopup);
    }

    public void OpenPopup(GachaSetData set, GachaData draw) =>
        Open(
            set.TypeCode == (int)EGachaType.Normal ? ForPoints(set, draw) : ForGems(draw),
            () => Send(Calls.GetGachaResult, new() { GachaId = draw.GachaId })
        );

    /// <param name="cbClosePopup">Runs once, when this question closes.</param>
    public void OpenStepGacha(GachaSetData set, int pickDollId, Action? cbClosePopup)
    {
        Open(ForGems(set.Gacha10), () => StepGachaRequest(set, pickDollId));
        mClosePopupEvent = cbClosePopup;
    }

    public void OpenTicketPopup(GachaSetData set, GachaTicketData ticket) =>
        Open(
            ($"{ticket.Name}を{GachaText.confirmText}", true),
            () => Send(Calls.GetTicketGachaResult, new() { GachaBannerId = set.GachaBannerId, GachaTicketId = ticket.TicketId })
        );

    // A draw that is on its way cannot be taken back.
    public override void ClosePopup()
    {
        if (!IsOpen || Guard.IsBusy)
            return;
        base.ClosePopup();
        var onClosed = mClosePopupEvent;
        // Cleared before it is invoked, so a callback that opens a new question with a callback of
        // its own does not lose that one.
        mClosePopupEvent = null;
        onClosed?.Invoke();
    }

    protected override void OnPutResult(GachaResultData result)
    {
        // Stored before the base handles the result, so that whatever the base starts already
        // finds the flag.
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.AppReviewPopupData, result.IsShowReviewPopup);
        base.OnPutResult(result);
    }

    /// <summary>
    /// Having exactly the price is enough: 300 points pay for a draw that costs 300, 299 do not.
    /// </summary>
    private static (string, bool) ForPoints(GachaSetData set, GachaData draw) =>
        set.GachaPoint >= draw.UseValue
            ? ($"{GachaText.cosmo}を{draw.UseValue}{GachaText.confirmText}", true)
            : (GachaText.cosmo + GachaText.missingText, false);

    /// <summary>
    /// Free and paid gems count together: 300 free and 200 paid cover a cost of 500. When they fall
    /// short, the text lists the cost, the total and the paid share.
    /// </summary>
    private (string, bool) ForGems(GachaData draw) =>
        Storage.Gems >= draw.UseValue
            ? ($"{GachaText.apple}を{draw.UseValue}個{GachaText.confirmText}", true)
            : (string.Format(GachaText.appleWallet, draw.UseValue, Storage.Gems, Storage.GetData.PayChargeItemNum), false);

    private void Open((string Text, bool CanDraw) terms, Action request)
    {
        // The server's refusal outranks the price check: unless IsCanDoGacha is 1, even a draw
        // that can be paid for shows the limit text and only the single cancel button.
        var (text, canDraw) = Storage.GetData.IsCanDoGacha == 1 ? terms : (GachaText.limitText, false);
        Window.SetText("Txt_Win00", text);
        Window.SetVisible("mc00Btn00_Ok01", canDraw);
        Window.SetVisible("mc00Btn00_Cancel01", canDraw);
        Window.SetVisible("mc00Btn00_Cancel02", !canDraw);
        if (canDraw)
            ChangeNavigator(FaceType.Normal, GachaText.cosmoChanText1);
        else
            ChangeNavigator(FaceType.Sad, GachaText.cosmoChanText2);
        // An earlier confirmed question left the button disabled.
        mc00Btn00_Ok01.IsButtonEnabled = true;
        OnOk = () =>
        {
            // Disabled before the request goes out, so that a second tap cannot ask for a second
            // draw.
            mc00Btn00_Ok01.IsButtonEnabled = false;
            request();
        };
        OpenPopup();
    }

    private void StepGachaRequest(GachaSetData set, int pickDollId)
    {
        // A default EndDate means that no end is set, and the check is skipped. If a set ran out
        // while its question was open, nothing is drawn, and the message leads to a fresh gacha
        // scene.
        if (set.EndDate != default && CommonFrontDateUtil.IsTimeOver(set.EndDate))
            Messages.Show("確認", "更新があります。", () => CommonUtility.GoTo(MenuGacha.SceneName));
        else
            Send(Calls.GetStepGachaResult, new() { GachaId = set.Gacha10.GachaId, DollId = pickDollId });
    }

    private void Send<TView, TRequest>(
        TwoWayCall<TView, TRequest, GachaResultData, GachaResultDataGenerator> call,
        TRequest request
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
    {
        Resources.ShowObjects.Load();
        Guard.Send(call, request, OnPutResult);
    }
}
