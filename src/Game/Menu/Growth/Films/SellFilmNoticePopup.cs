/*
 * Shows one window in two forms: a question with the sale price, then the result with the player's
 * gold. SetQuestionData and SetResultData both go through Open, which fills the shared text and
 * number and swaps the parts of the two forms. Confirming runs the callback but leaves the popup
 * up, so that the caller can turn it into the result.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Asks before a sale, and turns into its result.</summary>
public class SellFilmNoticePopup : FrontPopupBaseWidget
{
    private readonly FrameImage mWindow;

    public SellFilmNoticePopup(Action cbConfirm)
        : base($"{MenuNewFilm.SwfName}:mc05Popup_Message")
    {
        mWindow = Bind<FrameImage>("mc14Popup");
        mWindow.BindButton("mcBtnClose", SystemSound.Confirm, HidePopup);
        mWindow.BindButton("Btn_Double00/mcBtnClose", ClosePopup);
        mWindow.BindButton(
            "Btn_Double00/Btn_Ok00",
            SystemSound.Confirm,
            () =>
            {
                // A tap that arrives when the popup is no longer open must not start a sale.
                if (IsOpen)
                    cbConfirm();
            }
        );
    }

    public void SetQuestionData(string msg, int salePrice) => Open(msg, salePrice, isQuestion: true);

    public void SetResultData(int totalGold) => Open("フィルムを売却しました。", totalGold, isQuestion: false);

    protected override void OnBackKeyPressed() => HidePopup();

    private void Open(string message, int money, bool isQuestion)
    {
        mWindow.SetText("Txt_Win00", message);
        mWindow.SetNumber("Txt_Win02", money);
        foreach (string part in (string[])["Txt_Win01", "Btn_Double00"])
            mWindow.SetVisible(part, isQuestion);
        foreach (string part in (string[])["Txt_Win03", "mcBtnClose"])
            mWindow.SetVisible(part, !isQuestion);
        OpenPopup();
    }
}
