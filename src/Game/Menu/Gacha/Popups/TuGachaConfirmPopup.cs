/*
 * Runs the tutorial's draw, which the player can repeat until he has confirmed twice. The confirm
 * button leads from the first question to SetConfirmPopup2, which asks the second in the same
 * window, and from there to GotoNext, which leaves for the story. The other button calls Request,
 * whose answer goes through OnPutResult to the show. OnOk holds the next step of the confirm
 * button, and Ask changes it together with the texts.
 */
using GameEngine.SharedData;
using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks the new player twice whether he keeps his draw. Either time he may draw again.</summary>
public class TuGachaConfirmPopup : GachaConfirmation
{
    private const string NextStory = "Tutorial_0001_03_00_00";

    private readonly GachaTutorial mTutorial;
    private readonly ButtonWidget mCancelButton;

    public TuGachaConfirmPopup(GachaTutorial tutorial)
    {
        mTutorial = tutorial;
        Window.SetVisible("Txt_Win00", false);
        Window.SetVisible("mc00Btn00_Cancel02", false);
        Window.SetText("mc00Btn00_Cancel01/txtBtn", GachaTuText.btnTxt1);
        mCancelButton = Window.BindButton(
            "mc00Btn00_Cancel01",
            SystemSound.Cancel,
            () =>
            {
                if (IsOpen)
                    Request();
            }
        );
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // The back key is given up, so that the player has to answer with one of the two buttons.
        ReleaseBackKey();
        ChangeNavigator(FaceType.Smile, GachaTuText.serif1);
        Ask(GachaTuText.textTop1, GachaTuText.text1, GachaTuText.btnTxt2, SetConfirmPopup2);
    }

    /// <summary>The first draw and every further one.</summary>
    public void Request()
    {
        // Off before the request leaves, so that a second tap cannot order another draw. The last
        // callback of Send turns the buttons on again, and so does Ask with the next question.
        EnableButtons(false);
        // Hiding the results also empties their cells and destroys their models, before new
        // results replace them.
        Resources.GachaResultPopup.HidePopup();
        Guard.Send(Calls.GetGachaResult, new() { GachaId = GachaRules.TutorialGachaId }, OnPutResult, () => EnableButtons(true));
    }

    protected override void OnPutResult(GachaResultData result)
    {
        // The tutorial's layer goes first, since the base method may start the show.
        mTutorial.HideLayer();
        base.OnPutResult(result);
    }

    private static void GoHome()
    {
        // Handed to the story as its callback, so this progress comes after the one that GotoNext
        // reports.
        TutorialProgressUtility.UpdateProgress(ETutorialProgress.TU090);
        CommonUtility.StartPreloadChangeScene(MenuMain.SceneName, true, ELoadingEffectType.Type0);
    }

    // The window opens anew, so that the second question is noticed.
    private void SetConfirmPopup2()
    {
        // Set to closed first, so that the enter trigger opens the window from the beginning.
        SetCurrentState(State_Closed);
        TriggerEnterButton();
        mDisplayObject.Stage?.Renew(mDisplayObject);
        ChangeNavigator(FaceType.Surprise, GachaTuText.serif2);
        Ask(GachaTuText.textTop2, GachaTuText.text2, GachaTuText.btnTxt3, GotoNext);
    }

    private void Ask(string question, string note, string yes, Action onYes)
    {
        Window.SetText("Txt_Win01", question);
        Window.SetText("Txt_Win02", note);
        Window.SetText("mc00Btn00_Ok01/txtBtn", yes);
        // The confirm button is bound once and calls whatever stands here: SetConfirmPopup2 at the
        // first question, GotoNext at the second.
        OnOk = onYes;
        EnableButtons(true);
    }

    private void EnableButtons(bool isEnabled)
    {
        mc00Btn00_Ok01.IsButtonEnabled = isEnabled;
        mCancelButton.IsButtonEnabled = isEnabled;
    }

    private void GotoNext()
    {
        // The choice is final from here on, so neither button may start anything more.
        EnableButtons(false);
        HidePopup();
        Resources.GachaResultPopup.HidePopup();
        ServiceLocator.Require<GachaCutSceneController>().PreProcess();
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.EditTypeCode, (int)EditType.Quest);
        // The story starts from the callback of the progress update and not beside it.
        TutorialProgressUtility.UpdateProgress(
            ETutorialProgress.TU080,
            () => AdventureUtility.StartSceneAdventure(NextStory, GoHome)
        );
    }

    private static class GachaTuText
    {
        public const string textTop1 = "この内容で確定しますか？";
        public const string textTop2 = "本当によろしいですか？";
        public const string text1 = "※このガチャで★４は1枠までしかでません。";
        public const string text2 = text1 + "\n※以降引き直しはできません";
        public const string btnTxt1 = "引き直す";
        public const string btnTxt2 = "確定";
        public const string btnTxt3 = "本当に確定";
        public const string serif1 = "どうするー？";
        public const string serif2 = "きめちゃう？";
    }
}
