/*
 * Keeps a picked amount and a limit, and sends changes of the amount through Pick, which updates
 * the number shown and the invest button together. The owner calls Reset with the limit before use
 * and again when the money changes; Investment then builds the question from the amount at that
 * moment.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>Adds up an amount to invest, tap by tap. Its button works while there is one and it can be paid.</summary>
public sealed class AmountPicker
{
    private static readonly int[] sSteps = [1_000, 10_000, 100_000, 1_000_000];

    private readonly Widget mOwner;
    private readonly ButtonWidget mInvestmentButton;

    private int mAvailable;

    public AmountPicker(Widget owner, Action invest)
    {
        mOwner = owner;
        mInvestmentButton = owner.BindButton("mcBtnAdvanst6", SystemSound.Confirm, invest);
        owner.BindButton("mcBtnReset", SystemSound.Confirm, () => Pick(0));
        // The sum is made in long and cut to the int range, so 2,147,000,000 plus 1,000,000 gives
        // 2,147,483,647 instead of a negative number.
        foreach (var (index, step) in sSteps.Index())
            owner.BindButton(
                $"mcSelectBtn{index:D2}",
                SystemSound.Confirm,
                () => Pick(int.CreateSaturating((long)Amount + step))
            );
    }

    public int Amount { get; private set; }

    /// <param name="available">The most that the player may invest.</param>
    public void Reset(int available)
    {
        // The limit is stored first because Pick compares with it. A limit of 0 keeps the button
        // off for any amount.
        mAvailable = available;
        Pick(0);
    }

    /// <summary>Investing what has been picked.</summary>
    public ClubChange Investment(Action onReportClosed, Action? onDone = null, bool refreshesClub = false) =>
        new()
        {
            Question = (InvestmentCheckTitle, DisplayText.Of(InvestmentCheckText, Amount)),
            RefreshesClub = refreshesClub,
            OnDone = onDone,
            Report = (InvestmentResultTitle, InvestmentResultText),
            OnReportClosed = onReportClosed,
        };

    private void Pick(int amount)
    {
        Amount = amount;
        mOwner.SetNumber("txtInvestedMoney", amount);
        // An amount over the limit is still shown: 11,000 with 10,000 available just turns the
        // button off.
        mInvestmentButton.IsButtonEnabled = amount > 0 && amount <= mAvailable;
    }
}
