/*
 * Draws the player's figures into the upper bar and keeps the last record for later questions.
 * SetHeaderData stores the server's answer in mGetData and then refreshes name, level, experience,
 * AP and club; GetCurrentAp, UpdateApButton and UpdateClubButtonState go on reading that stored
 * copy. The constructor binds the widgets and shows zeros until the first answer comes.
 * SetButtonsEnable sets a lock that decides, together with the AP, whether the plus button works.
 * Enter redraws the emblem, and Leave takes the global menu away before the bar itself goes.
 */
using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The strip above every menu: the player's name, level, AP, gems and club.</summary>
public partial class HeaderWidget : BarWidget
{
    private const string Status = "mcStatusBase/";
    private const string ApCounts = Status + "mcAPCountsAll/";
    private const int MostLevelDigits = 3;

    private readonly ButtonWidget mApPlusButton;
    private MenuMainPlayerViewData? mGetData;
    /// <summary>
    /// Kept apart from the button's own state because the AP has a say too; UpdateApButton joins
    /// the two whenever either changes.
    /// </summary>
    private bool mIsLocked;

    public HeaderWidget()
        : base("Header.swf:mcMain")
    {
        Bind<FrameImage>(Status + "mcStatus").MouseEnabled = true;
        mApPlusButton = BindButton(
            Status + "mcAPPusBtn",
            SystemSound.Confirm,
            () => popupRecoveryItem.Offer(GetCurrentAp(), RecoveryItemWidetModeType.AP_RECOVERY)
        );
        BindClub();
        ShowLevel(0);
        ShowAp(0, 0);
    }

    public PopupRecoveryItemWidet popupRecoveryItem => field ??= new PopupRecoveryItemWidet();

    /// <summary>As of the last answer of the server; it does not tick.</summary>
    public int GetCurrentAp() => mGetData?.UserApCurrentValue ?? 0;

    public void SetHeaderData(MenuMainPlayerViewData player)
    {
        // Stored before anything is drawn, since UpdateApButton and the emblem step of ShowClub
        // read this field and not the argument.
        mGetData = player;
        SetText(Status + "txtPlayerName", player.UserName);
        SetNumber(Status + "mcTxtApple", player.ChageItemCount);
        ShowLevel(player.UserLevel);
        Bind<ProgressBar>(Status + "mcExBar").Show(player.UserExpCurrentValue, player.UserExpMaxValue);
        ShowAp(player.UserApCurrentValue, player.UserApMaxValue);
        UpdateApButton();
        ShowClub(player.ClubInfo);
        ServiceLocator.Get<AccountManager_Vantrel>()?._ClubInfoData = player.ClubInfo;
        // Relies on ShowClub having run above, which brings IsClubMember up to date for this
        // player.
        PlayerNames.Set(player.UserName, IsClubMember ? player.ClubInfo.ClubName : "");
    }

    /// <summary>
    /// Changes only the number on the screen; the record in mGetData keeps its old count until the
    /// next SetHeaderData.
    /// </summary>
    public void UpdateMoneyCountRequest() =>
        Calls.GetMoneyCount.Send(money => SetNumber(Status + "mcTxtApple", money.ChageItemCount));

    public override void SetButtonsEnable(bool isEnabled)
    {
        mIsLocked = !isEnabled;
        mClubBase.MouseChildrenEnabled = isEnabled;
        mClubBase.MouseEnabled = isEnabled;
        UpdateApButton();
    }

    public void PlayOpenAnimation() => SlideIn();

    public void PlayCloseAnimation() => SlideOut();

    public void PlayAnimamationOfSlideIn()
    {
        IsVisible = true;
        SlideIn();
    }

    public void PlayAnimamationOfSlideOut() => SlideOut();

    /// <summary>
    /// Leave calls this so that an open global menu does not stay behind when the header goes;
    /// without a menu nothing happens.
    /// </summary>
    public void Reset() => _globalMenu?.RemoveFromParent();

    internal override void Enter(Widget layer)
    {
        base.Enter(layer);
        UpdateClubButtonState(); // the end of the last scene has taken the emblem along
    }

    internal override void Leave()
    {
        Reset();
        base.Leave();
    }

    private void ShowLevel(int level)
    {
        // Picks the variant by the number of digits: level 9 uses mcLevelCounts00, level 10 uses
        // 01, and 100 or more uses 02.
        int chosen = level switch
        {
            < 10 => 0,
            < 100 => 1,
            _ => 2,
        };
        for (int i = 0; i < MostLevelDigits; i++)
            SetVisible($"{Status}mcLevelCounts{i:D2}", i == chosen);
        Bind<NumberWidget>($"{Status}mcLevelCounts{chosen:D2}/LvCountsAll").SetNumber(level, false, true);
    }

    private void ShowAp(int current, int maximum)
    {
        // Strictly greater, so 50 of 50 keeps the ordinary number and 51 of 50 switches to
        // mcApCurrent2. Just one of the two is visible at a time.
        bool isOver = current > maximum;
        Bind<ProgressBar>(Status + "mcApBar").Show(current, maximum);
        SetVisible(ApCounts + "mcApCurrent", !isOver);
        SetVisible(ApCounts + "mcApCurrent2", isOver);
        var left = Bind<NumberWidget>(ApCounts + (isOver ? "mcApCurrent2" : "mcApCurrent"));
        var right = Bind<NumberWidget>(ApCounts + "mcApMax");
        left.SetNumber(current);
        right.SetNumber(maximum, false, true);
        // Comes after both numbers are set, because the room between them depends on how wide
        // their digits have become.
        PlaceBetween(Bind<FrameImage>(ApCounts + "mcApSlash"), left.DigitsArea, right.DigitsArea);
    }

    private static void PlaceBetween(FrameImage slash, Area left, Area right)
    {
        var box = slash.BoundsRect;
        // The middle of the gap between the left number's right edge and the right number's left
        // edge. With the left at 10 and 30 wide, and the right at 60, it is (10 + 30 + 60) / 2 =
        // 50.
        float middle = (left.X + left.Width + right.X) / 2;
        // Taking off box.X as well as half the width centres the drawn box and not the widget's
        // origin: for a middle of 50, a box at 2 that is 8 wide gives 50 - 2 - 4 = 44.
        slash.Position = slash.Position with { X = middle - box.X - box.Width / 2 };
    }

    /// <summary>
    /// Without a record the maximum is null and the comparison false, so the button is off; it is
    /// off as well once the AP has reached or passed the maximum.
    /// </summary>
    private void UpdateApButton() => mApPlusButton.IsButtonEnabled = !mIsLocked && GetCurrentAp() < mGetData?.UserApMaxValue;
}
