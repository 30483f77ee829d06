/*
 * Runs the sale of films from ticking to result. FilmTicks holds the selection, and the confirm
 * button passes it to the notice popup, whose callback spends the request. The answer is read into
 * the stock, from which the screen is drawn again before the same popup shows the result.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Sells the films that the player ticks.</summary>
public class SellFilmTop : FrameImage
{
    private readonly ScreenCalls mRequests;
    private readonly FilmStock mStock;
    private readonly FilmTicks mTicks;
    private readonly ButtonWidget mConfirmButton;
    private SellFilmNoticePopup? mSellFilmNoticePopup;

    public SellFilmTop(ScreenCalls requests, FilmStock stock)
        : base($"{MenuNewFilm.SwfName}:mcSellFilm")
    {
        mRequests = requests;
        mStock = stock;
        // Bound before the ticks are made, because their OnChanged switches this button on and
        // off.
        mConfirmButton = BindButton("Btn_Ok00", onClickConfirm);
        mTicks = new(this, stock, new(this, GrowthLists.Sale), onHold: film => stock.ShowDetail(film, this))
        {
            Limit = GrowthRules.MostFilmsInASale,
            Price = film => film.SellPrice,
            OnChanged = selected => mConfirmButton.IsButtonEnabled = selected.Count > 0,
        };
        BindButton("mcBtnClose", SystemSound.Cancel, onClickClose);
        TakeBackKey(onClickClose);
        ShowStock();
    }

    private SellFilmNoticePopup Notice => mSellFilmNoticePopup ??= new(RequestSellFilm);

    private static void onClickClose() => CommonUtility.GoTo(MenuDoll.SceneName);

    private void ShowStock()
    {
        SetNumber("mc00Header_Money/TxtMoney", mStock.Gold);
        mTicks.Grid.Show(mStock.Films);
        mTicks.ClearSelectFilm();
    }

    private void onClickConfirm()
    {
        if (mRequests.IsSpending)
            return;
        string usual = $"{mTicks.Selected.Count}枚の選択したフィルムを\n売却してもよろしいですか？";
        Notice.SetQuestionData(FilmTicks.Question(mTicks.Selected, usual), mTicks.Total);
    }

    /// <summary>
    /// The ids are taken from the ticks when the player confirms, not when the question opens.
    /// </summary>
    private void RequestSellFilm() =>
        mRequests.Spend(Calls.SellFilm, new() { UserDollIdList = [.. mTicks.Selected.Select(film => film.UserFilmId)] }, OnSold);

    private void OnSold(FilmInfoData data)
    {
        // The stock has to be read first, since both the redrawn list and the gold in the result
        // come from it.
        mStock.Read(data);
        ShowStock();
        Notice.SetResultData(mStock.Gold);
    }
}
