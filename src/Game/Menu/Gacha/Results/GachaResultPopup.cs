/*
 * Shows the stored results in small cells and the selected one in a large panel. OpenPopup fills
 * the cells and picks the first selection; a tap on a cell calls Select, which fills the doll or
 * the film panel. ClosePopup hides the window, lets an adventure run if there are new dolls, and
 * brings back the top screen. When IsTutorialAction is set, the button that closes is hidden and
 * the other one runs that action instead.
 */
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The results of a draw, one of them large. When it closes, the new dolls introduce themselves.</summary>
public class GachaResultPopup : FrontPopupBaseWidget
{
    private readonly MenuGachaStorage mStorage = ServiceLocator.Require<MenuGachaStorage>();
    private readonly GachaResourcesManager mResources = ServiceLocator.Require<GachaResourcesManager>();
    private readonly GachaResultDollViewPanel mGachaResultDollViewPanel;
    private readonly GachaResultFilmViewPanel mGachaResultFilmViewPanel;
    private readonly GachaResultDollPanel[] mResultDolls;

    private GachaFilmOverPopup? mGachaFilmOverPopup;
    private GachaPrize? mSelected;

    public GachaResultPopup()
        : base($"{MenuGacha.SwfName}:mc04Result_10Gacha")
    {
        mGachaResultDollViewPanel = Bind<GachaResultDollViewPanel>("mc04Status_Doll");
        mGachaResultFilmViewPanel = Bind<GachaResultFilmViewPanel>("mc04Status_Film");
        // The window hides itself while the film's details are on the screen and comes back when
        // they close.
        mGachaResultFilmViewPanel.OnCovered = isCovered => IsVisible = !isCovered;
        mResultDolls = [.. Enumerable.Range(0, GachaRules.MostResults).Select(BindPanel)];
        SetText("mc00Btn00_Cancel01/txtBtn", GachaText.toziru);
        BindButton("mc00Btn00_Cancel01", SystemSound.Cancel, ClosePopup);
        BindButton("mcBtnGreen", () => IsTutorialAction?.Invoke());
        // Hides both large panels. It needs the panels and cells, so it comes after they are
        // bound.
        Select(null);
    }

    /// <summary>With it, a button that runs it takes the place of the one that closes.</summary>
    public Action? IsTutorialAction { get; set; }

    private static GachaCutSceneController Show => ServiceLocator.Require<GachaCutSceneController>();

    /// <summary>The doll of the highest grade, the earliest among equals; without dolls, the first result.</summary>
    public static GachaPrize? FirstSelected(IReadOnlyList<GachaPrize> prizes) =>
        prizes.MaxBy(prize => prize.Doll == null ? 0 : prize.Grade);

    public override void OpenPopup()
    {
        // Cells past the last result get null and hide: after a draw of one, only the first cell
        // shows.
        foreach (var (index, panel) in mResultDolls.Index())
            panel.Show(mStorage.Results.ElementAtOrDefault(index));
        // After the cells are filled, since Select finds the cell to mark by comparing prizes.
        Select(FirstSelected(mStorage.Results));
        SetVisible("mcBtnGreen", IsTutorialAction != null);
        SetVisible("mc00Btn00_Cancel01", IsTutorialAction == null);
        ShowPopup();
        // The tutorial must go on through its own button, so the back key is given up once the
        // window is shown.
        if (IsTutorialAction != null)
            ReleaseBackKey();
        if (mStorage.GetResultData.IsLimitFilm == 1)
            (mGachaFilmOverPopup ??= new()).OpenPopup();
    }

    /// <summary>Goes at once, with all that it has loaded.</summary>
    public override void HidePopup()
    {
        // The state is set directly, without waiting for a closing animation.
        IsVisible = false;
        ReleaseBackKey();
        SetCurrentState(State_Closed);
        // This also clears mSelected, so a picture that arrives late no longer changes the panels.
        Select(null);
        foreach (var panel in mResultDolls)
            panel.Show(null);
        mResources.DestroyAllResultDollObjects();
    }

    public override void ClosePopup()
    {
        // A second tap would otherwise play the adventures and tell the server twice.
        if (!IsOpen)
            return;
        HidePopup();
        // Read from the storage, which HidePopup leaves untouched.
        GachaDollData[] newDolls = [.. mStorage.GetResultData.GachaResultList.Where(doll => doll.IsNew == 1)];
        foreach (var (index, doll) in newDolls.Index())
            GDebug.Log($"Index:{index}アドベンチャー再生対象のドールID:{doll.DollId}, ドール名:{doll.Name}, IsNew:{doll.IsNew}");
        // Both ways end in ClosePopupProcess: at once without new dolls, otherwise as the callback
        // of the adventure.
        if (newDolls.Length == 0)
            ClosePopupProcess();
        else
            AdventureUtil.StartDollAdventure([.. newDolls.Select(doll => doll.DollId)], Show.HideCutSceneBg, ClosePopupProcess);
    }

    private static void ClosePopupProcess()
    {
        Show.PlayCutSceneBg();
        var top = ServiceLocator.Require<GachaTop>();
        top.ShowAllView(); // first, so that the back key belongs to a popup that the top opens
        top.SetViewMain();
        Calls.GachaDone.Send();
    }

    private GachaResultDollPanel BindPanel(int index)
    {
        // One digit follows the 0, so index 7 gives Icon_Doll07 and the names fit the indices 0 to
        // 9.
        string name = $"Icon_Doll0{index}";
        var panel = Bind<GachaResultDollPanel>(name);
        // The prize is read at the tap, because the cell gets another one with each draw.
        BindButton(name, SystemSound.Confirm, () => Select(panel.ObjectData));
        return panel;
    }

    private void Select(GachaPrize? prize)
    {
        mSelected = prize;
        // Empty cells hold null, so without the first test a null selection would mark them.
        foreach (var panel in mResultDolls)
            panel.IsSelected = prize != null && panel.ObjectData == prize;
        if (prize?.Doll != null)
            mGachaResultDollViewPanel.SetDollView(prize.Doll, HideOther);
        else if (prize?.Film != null)
            mGachaResultFilmViewPanel.SetFilmView(prize, HideOther);
        else
            HideOther();

        // It stays until the picture of this one is there.
        void HideOther()
        {
            // Pictures may arrive after the selection has moved on. If a doll is tapped and then a
            // film, the doll's late callback finds the film selected and leaves its panel alone.
            if (prize != mSelected)
                return;
            // A doll leaves only the film panel to hide, a film only the doll panel, and null
            // hides both.
            if (prize?.Doll == null)
                mGachaResultDollViewPanel.SetDollView(null);
            if (prize?.Film == null)
                mGachaResultFilmViewPanel.SetFilmView(null);
        }
    }

    /// <summary>Tells that films went to the present box.</summary>
    private sealed class GachaFilmOverPopup : FrontPopupBaseWidget
    {
        public GachaFilmOverPopup()
            : base($"{MenuGacha.SwfName}:mcPopupAccept4") => BindButton("mcPopupEtcWin/mcRedBtn", SystemSound.Cancel, HidePopup);
    }
}
