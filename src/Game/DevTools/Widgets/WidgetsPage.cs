/*
 * Binds buttons, gauges, numbers, a touch area and a draggable star in the constructor, and lets
 * most of them write what happened into mReport. The score button also advances the rows of the
 * list. A clock runs from the page's creation through TimerManager, which calls ShowClock until
 * OnDestroy takes it off.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>One widget of every kind, and a line that tells what the last touch meant.</summary>
public class WidgetsPage : GalleryPage
{
    private const int MaxLife = 3000;
    private const int Step = 150;

    private readonly DateTime mStart = App.Clock.Now;
    private readonly TextField mReport;
    private readonly List<GalleryRow> mRows;
    private ProgressBar mLife;
    private CountUpNumberWidget mScore;
    private TimerWidget mClock;
    private ProgressBar_ClipRect mMinute;
    private int mPoints = 12800;

    public WidgetsPage()
        : base("ウィジェット", "WidgetGallery.swf:mcMain")
    {
        mReport = Bind<TextField>("txtReport");
        BindButtons();
        BindValues();
        BindTouchArea();
        BindStar();
        mRows = LoadWidgetListByName<GalleryRow>("mcRow");
        for (int i = 0; i < mRows.Count; i++)
            mRows[i].Show(i);
    }

    protected override void OnDestroy()
    {
        // Needs the same method that BindValues registered; otherwise the timer would go on
        // calling a page that is gone.
        ServiceLocator.Require<TimerManager>().UnregisterUpdate(ShowClock);
        base.OnDestroy();
    }

    private void BindButtons()
    {
        // One popup serves every click, and its answer lands in the report line.
        var popup = new GalleryPopup { OnAnswered = answer => mReport.Text = answer };
        var open = Bind<ButtonWidget>("mcPopupBtn");
        open.OnButtonClickedCallback += _ => popup.Show();

        var press = Bind<ButtonWidget>("mcPressBtn");
        press.OnButtonClickedCallback += _ => mReport.Text = "ボタンが押されました";
        press.OnButtonLongTouchedCallback = _ => mReport.Text = "ボタンが長押しされました";

        var toggle = Bind<ButtonWidget_OnOff>("mcToggle");
        toggle.OnIsOnChangedCallback += _ =>
        {
            press.IsButtonEnabled = toggle.IsOn;
            mReport.Text = toggle.IsOn ? "ボタンを使えます" : "ボタンを使えません";
        };
    }

    /// <summary>
    /// Tells the compiler that these fields are set here, so that the constructor may leave them to
    /// this method.
    /// </summary>
    [MemberNotNull(nameof(mLife), nameof(mScore), nameof(mClock), nameof(mMinute))]
    private void BindValues()
    {
        mLife = Bind<ProgressBar>("mcLife");
        mLife.MaxValue = MaxLife;
        mLife.CurrentValue = MaxLife;
        BindRepeat("mcMinusBtn", -Step);
        // One step is a twentieth of the full gauge: 150 of 3000.
        BindRepeat("mcPlusBtn", Step);

        mScore = Bind<CountUpNumberWidget>("mcScore");
        mScore.SetNumber(mPoints, false, true);
        Bind<ButtonWidget>("mcScoreBtn").OnButtonClickedCallback += _ =>
        {
            mPoints += App.Random.Int(100, 9000);
            mScore.SetNumber(mPoints, false, true);
            // The rows are loaded after this handler is attached, but it reads mRows only on a
            // click, when the constructor is done.
            foreach (var row in mRows)
                row.Advance();
        };

        var speed = Bind<ButtonWidget_Switch>("mcSpeed");
        // The switch divides the duration: index 0 keeps the default, index 1 halves it.
        speed.OnChangedFrameCallback += _ =>
            mScore.CountUpFrame = CountUpNumberWidget.DefaultCountUpFrame / (speed.CurrentIndex + 1);

        mClock = Bind<TimerWidget>("mcClock");
        mMinute = Bind<ProgressBar_ClipRect>("mcMinute");
        mMinute.SetProgressMode(ProgressBar_ClipRect.EProgressMode.LeftToRight);
        ServiceLocator.Require<TimerManager>().RegisterUpdate(ShowClock, EUpdateFrequency.Frequency_10);
    }

    /// <summary>A button that works once for a tap and again and again while it is held.</summary>
    private void BindRepeat(string name, int change)
    {
        var button = Bind<ButtonWidget>(name);
        // Set anew at each press, because both buttons share one PressedButtonMgr; the assignment
        // replaces the other button's action instead of adding to it.
        button.OnMouseDownCallback += _ => PressedButtonMgr.Instance.OnPressedEvent = () => mLife.CurrentValue += change;
    }

    private void BindTouchArea()
    {
        var area = Bind<TouchWidget>("mcTouch");
        area.MouseEnabled = true;
        area.OnTouchDownCallback += _ => mReport.Text = "タッチ中";
        area.OnTouchUpCallback += _ => mReport.Text = "タッチが終わりました";
        area.OnMouseLongTouchCallback += _ => mReport.Text = "長押し";
        area.OnFlickedCallback += _ => mReport.Text = $"フリック {Direction(area.EndPosition - area.StartPosition)}";
    }

    private void BindStar()
    {
        var place = Bind<FrameImage>("mcPlace");
        place.MouseEnabled = true;
        var star = Bind<DraggableWidget>("mcStar");
        // Only mcPlace accepts the star, so any other end of a drag reaches the callback below
        // without a target.
        star.SetCheckCanDropToWidgetCallback((_, over) => over == place);
        star.OnEndDragCallback += (_, target) =>
        {
            if (target != null)
                star.MoveTo(place.Position, 0.1f);
            mReport.Text = target != null ? "星が輝いています" : "星は元の場所へ帰りました";
        };
    }

    /// <summary>
    /// The longer axis wins, and a tie counts as vertical. A way of (30, -10) gives "→", and (10,
    /// -10) gives "↓". A positive Y means up.
    /// </summary>
    private static string Direction(Vector3 way)
    {
        if (MathF.Abs(way.X) > MathF.Abs(way.Y))
            return way.X > 0 ? "→" : "←";
        return way.Y > 0 ? "↑" : "↓";
    }

    private void ShowClock()
    {
        var time = App.Clock.Now - mStart;
        mClock.SetTimer(time);
        // Only the part of the current minute counts: after 90 seconds, 1.5 % 1 leaves 0.5, a bar
        // half full.
        mMinute.Percentage = (float)(time.TotalMinutes % 1);
    }
}
