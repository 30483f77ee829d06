/*
 * Runs the growing of one film, from picking it to showing the result. OnPicked sets the target,
 * and the tabs then gather either material films or steps of memory. Each change ends in Draw,
 * which works out the estimate afresh and sets every control from it and the stock. The enhance
 * button asks for consent and then spends; the answer refreshes the stock, opens a result and
 * makes the grown film the new target. Closing goes back to the film list, which is read again
 * from the server.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>One film's status above the two ways to grow it: with other films, or with memory.</summary>
public class NewFilmTop : FrameImage
{
    private const string Title = "フィルム強化";
    private const int IconSize = 104;
    /// <summary>
    /// Passed as the film id for a slot that holds no film.
    /// </summary>
    private const int OpenSlot = -1;

    private readonly ScreenCalls mRequests;
    private readonly FilmStock mStock;
    private readonly FilmStatusPanel mStatus;
    private readonly TabRow<TabType> mTabs;
    private readonly NewEnhanceFilmPopup mNewEnhanceFilmPopup;
    private readonly FrameImage mEnhanceImage;
    private readonly FrameImage mMemoryImage;
    private readonly ButtonWidget mEnhanceButton;
    private readonly Stepper mStepper;
    private NewEnhanceFilmMaterialPopup? mNewEnhanceFilmMaterialPopup;
    private CommonPopupWidget_20x4? mBigCommonPopupWidget;
    private NewEnhanceResult? mEnhanceResult;
    private NewLimitbreakResult? mNewLimitbreakResult;

    /// <summary>
    /// An empty film until one is picked; the screen stays hidden until then.
    /// </summary>
    private EnhanceFilmInfo mTarget = new();
    /// <summary>
    /// This screen's own list: OnLockSet removes films from it, so it must not be shared with the
    /// popup's ticks.
    /// </summary>
    private List<EnhanceFilmInfo> mListEnhanceMaterials = [];
    private TabType mTabType;
    /// <summary>
    /// The limit breaks to be bought with memory, not the amount of memory.
    /// </summary>
    private int mMemorySteps;

    public NewFilmTop(ScreenCalls requests, FilmStock stock)
        : base($"{MenuNewFilm.SwfName}:mcMain")
    {
        mRequests = requests;
        mStock = stock;

        IsVisible = false;
        mStatus = new(Bind<FrameImage>("mc01Status_Film00"));
        mEnhanceImage = Bind<FrameImage>("mc01Enhance00_Film");
        mEnhanceImage.OnTap(onClickEnhanceSlot);
        mMemoryImage = Bind<FrameImage>("mc01Enhance01_Memory");
        mStepper = new(mMemoryImage, "mc01BtnMemory01", "mc01BtnMemory00", onClickMemorySet, repeats: false);
        mEnhanceButton = BindButton("mc00BtnEnhance", SystemSound.Confirm, onClickEnhanceFilm);
        mTabs = new(this, Enum.GetValues<TabType>(), type => $"Tab0{(int)type}", SystemSound.Choose, onClickTab);
        // Draw shows this layer for a fully grown film, and it takes the mouse while it is up.
        Bind<FrameImage>("EnhanceLockLayer").MouseEnabled = true;
        BindButton("mcBtnClose", SystemSound.Cancel, onClickClose);
        BindButton("mc00BtnDetail", () => stock.ShowDetail(mTarget, this));
        BindButton("mc00BtnHelp", () => WebViewClosePopupWidget.ShowWebViewClosePopup("/html/navi/navi_080.html", null));
        TakeBackKey(onClickClose);
        stock.LockSet += OnLockSet;
        mNewEnhanceFilmPopup = new(stock, OnPicked);
        // The screen starts behind the list of films, which opens at once from the stock already
        // read.
        OpenList();
    }

    private enum TabType
    {
        TabEnhance,
        TabMemory,
    }

    private int MemorySelectionUnit => GrowthRules.NeedMemoryCount(mTarget.Rarity);

    /// <summary>
    /// At 5 memory a break, 3 steps come to 15.
    /// </summary>
    private int SelectedMemoryCount => mMemorySteps * MemorySelectionUnit;

    /// <summary>
    /// Worked out anew at each reading from the open tab alone, so materials chosen earlier don't
    /// count on the memory tab.
    /// </summary>
    private FilmEstimate Estimate =>
        mTabType == TabType.TabMemory
            ? FilmEstimate.WithBreaks(mTarget, mMemorySteps)
            : FilmEstimate.WithFilms(mTarget, mListEnhanceMaterials, mStock.Needed);

    /// <summary>
    /// Both must hold: a film at its level cap with breaks left can still grow, and so can one with
    /// no breaks left below its cap.
    /// </summary>
    private bool IsFullyGrown =>
        mTarget.FilmLimitCount >= LevelCaps.MostLimitBreaks && mTarget.Level >= mTarget.FilmMaxLevelBefore;

    private void OpenList()
    {
        mNewEnhanceFilmPopup.Grid.Show(mStock.Films);
        mNewEnhanceFilmPopup.OpenPopup();
    }

    /// <summary>
    /// Refused while a spend is under way. The list opens at once with the films already known, and
    /// is filled again when the server answers.
    /// </summary>
    private void onClickClose()
    {
        if (mRequests.IsSpending)
            return;
        IsVisible = false;
        OpenList();
        mRequests.Forget();
        mRequests.Ask(
            Calls.GetFilmInfoData,
            new(),
            data =>
            {
                mStock.Read(data);
                mNewEnhanceFilmPopup.Grid.Show(mStock.Films);
            }
        );
    }

    private void OnPicked(EnhanceFilmInfo film)
    {
        mRequests.Forget();
        IsVisible = true;
        SetTargetFilm(film);
    }

    /// <summary>
    /// Choices made for the last film are dropped here, the popup's ticks included. onClickTab then
    /// clears the memory steps and draws.
    /// </summary>
    private void SetTargetFilm(EnhanceFilmInfo film)
    {
        mTarget = film;
        mListEnhanceMaterials = [];
        mNewEnhanceFilmMaterialPopup?.ClearSelectFilm();
        onClickTab(TabType.TabEnhance);
    }

    /// <summary>
    /// Changing tabs drops the memory steps but keeps the chosen films.
    /// </summary>
    private void onClickTab(TabType type)
    {
        mTabType = type;
        mMemorySteps = 0;
        Draw();
    }

    private void onClickMemorySet(int direction)
    {
        // No range is checked here: the stepper's buttons, enabled in SetTextMemoryMaterialCount,
        // keep the steps within bounds, so Draw must follow each change.
        mMemorySteps += direction;
        Draw();
    }

    // Asked with the target, the server counts the bonus of its role into each film's experience.
    private void onClickEnhanceSlot()
    {
        if (mRequests.IsSpending)
            return;
        mRequests.Forget();
        mRequests.Ask(
            Calls.GetFilmInfoData,
            new() { UserFilmId = mTarget.UserFilmId },
            data =>
            {
                // The player may have closed the screen or changed tabs before the answer came; it
                // is then dropped. Otherwise the popup lists the films of this answer, not those
                // of the stock, for their experience is reckoned for this target.
                if (!IsVisible || mTabType != TabType.TabEnhance)
                    return;
                (mNewEnhanceFilmMaterialPopup ??= new(this, mStock, SetMaterialFilm)).OpenPopup(
                    mTarget,
                    data.MenuFilm.EnhanceFilmList
                );
            }
        );
    }

    private void SetMaterialFilm(List<EnhanceFilmInfo> films)
    {
        mListEnhanceMaterials = films;
        Draw();
    }

    private void OnLockSet(EnhanceFilmInfo film)
    {
        // Tests every chosen film against the stock, not only the one whose detail closed, and
        // draws again only if one was taken out.
        if (mListEnhanceMaterials.RemoveAll(mStock.GetFilmLock) > 0)
            Draw();
    }

    private void Draw()
    {
        // Read once, so the status and the cost below come from the same estimate.
        var estimate = Estimate;
        mStatus.Show(mTarget, estimate, mStock.Needed);
        SetNumber("mc00Header_Money/TxtMoney", mStock.Gold);
        SetNumber("mc00Header_Memory/TxtMoney", mStock.Memory);
        mTabs.Mark(mTabType);
        mEnhanceImage.IsVisible = mTabType == TabType.TabEnhance;
        mMemoryImage.IsVisible = mTabType == TabType.TabMemory;
        SetVisible("EnhanceLockLayer", IsFullyGrown);
        mEnhanceButton.IsButtonEnabled = (mTabType == TabType.TabMemory ? mMemorySteps : mListEnhanceMaterials.Count) > 0;
        SetMaterialFilmInfoView(estimate.Cost);
        SetTextMemoryMaterialCount();
    }

    private void SetMaterialFilmInfoView(int cost)
    {
        mEnhanceImage.SetNumber("Txt_Money01", cost);
        // Writes every slot, so icons of films no longer chosen are replaced. With two materials,
        // the slots from 2 on get OpenSlot.
        for (int slot = 0; slot < GrowthRules.MostFilmMaterials; slot++)
        {
            int filmId = mListEnhanceMaterials.ElementAtOrDefault(slot)?.FilmId ?? OpenSlot;
            mEnhanceImage.Bind<FrameImage>($"Position0{slot}").ShowIcon(Icon.Film(filmId), size: IconSize);
        }
    }

    private void SetTextMemoryMaterialCount()
    {
        mMemoryImage.SetText("Txt_Win00", $"限界突破1段階につき{MemorySelectionUnit}個のメモリが必要です");
        mMemoryImage.SetText("Txt_Win01", $"{SelectedMemoryCount}/{mStock.Memory}");
        // Another step needs both a break left and the memory for it. At 5 a break with 12 in
        // stock, 2 steps use 10 and a third would need 15, so plus is off.
        bool isStepLeft = mTarget.FilmLimitCount + mMemorySteps < LevelCaps.MostLimitBreaks;
        mStepper.Enable(minus: mMemorySteps > 0, plus: isStepLeft && SelectedMemoryCount + MemorySelectionUnit <= mStock.Memory);
    }

    private void onClickEnhanceFilm()
    {
        if (mRequests.IsSpending)
            return;
        mRequests.Forget();
        string usual = $"選択した{mListEnhanceMaterials.Count}枚のフィルムを消費して\n強化を行います。\nよろしいですか？";
        // Memory goes straight to its own question, as the stepper has already held it to the
        // stock and the cap. For films, a lack of money is told before a reached cap, and the
        // question that leads to spending comes last.
        if (mTabType == TabType.TabMemory)
            AskForLimitBreak();
        else if (mStock.Gold < Estimate.Cost)
            Messages.Ask(Title, "ジェニーが不足しています。", () => { });
        else if (IsFullyGrown)
            Messages.Ask(Title, "上限を超えての強化はできません。", () => { });
        else
            Messages.Ask(Title, FilmTicks.Question(mListEnhanceMaterials, usual), RequestGrowthLevel);
    }

    private void AskForLimitBreak()
    {
        string text = $"{mTarget.Title}\nを限界突破します。\nよろしいですか？\n\n使用するメモリ：{SelectedMemoryCount}個";
        // One popup is kept and given its text anew each time, for the film and amount change.
        mBigCommonPopupWidget ??= new();
        mBigCommonPopupWidget.SetMain(
            BasicCommonPopupWidget.BUTTON_SET_YES_NO,
            "限界突破",
            text,
            RequestGrowthLimitBreak,
            null,
            null
        );
        mBigCommonPopupWidget.OpenPopup(true);
    }

    private void RequestGrowthLevel() =>
        mRequests.Spend(
            Calls.GrowFilm,
            new()
            {
                TargetUserFilmId = mTarget.UserFilmId,
                UserFilmIdMaterialList = mListEnhanceMaterials.ConvertAll(film => film.UserFilmId),
            },
            OnPutEnhanceResult
        );

    private void RequestGrowthLimitBreak() =>
        mRequests.Spend(
            Calls.GrowFilmByItem,
            new() { TargetFilmId = mTarget.UserFilmId, MemoryMaterialCount = SelectedMemoryCount },
            OnPutEnhanceResult
        );

    /// <summary>
    /// The stock is read first, so that the film can be looked up as it now is. If it is no longer
    /// among the player's films, the screen closes.
    /// </summary>
    private void OnPutEnhanceResult(FilmInfoData data)
    {
        mStock.Read(data);
        if (mStock.GetFilmInfoFromId(mTarget.UserFilmId) is not { } grown)
        {
            onClickClose();
            return;
        }
        // Taken from the old record, so this must come before SetTargetFilm replaces the target.
        var prev = Grown.Of(mTarget);
        var after = Grown.Of(grown);
        // A growth in both limit breaks and level opens the limit break result alone; one that
        // changes neither opens none.
        if (after.LimitBreaks != prev.LimitBreaks)
            (mNewLimitbreakResult ??= new(MenuNewFilm.SwfName, this)).OpenPopup(prev, after);
        else if (after.Level != prev.Level)
            (mEnhanceResult ??= new(MenuNewFilm.SwfName, this)).OpenPopup(prev, after);
        // Clears the materials just spent and returns to the film tab.
        SetTargetFilm(grown);
    }
}
