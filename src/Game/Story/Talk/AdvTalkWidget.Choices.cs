/*
 * Collects the answers of a turn and offers them as buttons once its message is complete.
 * RegisterChoice must run before the first ShowChoiceList, which Reveal and FinishMessage call.
 * While the container exists, IsFinished is false, so the turn waits until a button runs its
 * action and GotoTurnEnd closes the list.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Adventure;

// The answers that are offered once, when the message is complete.
public sealed partial class AdvTalkWidget
{
    public const int MaxChoiceCount = 4;

    private static readonly Vector2 sChoicesPlace = new(320, 700);

    private readonly List<ChoiceInfo> mChoiceList = [];
    private bool mIsChoiceListShowing;

    public FrameImage? ChoiceListContainer { get; private set; }

    public void RegisterChoice(string text, Action exec) => mChoiceList.Add(new ChoiceInfo(text, exec));

    private void ShowChoiceList()
    {
        // The flag outlives the container: a button's GotoTurnEnd comes through here again by way
        // of FinishMessage, and a test for null would not tell a list already answered from one
        // not yet shown.
        if (mIsChoiceListShowing)
            return;
        mIsChoiceListShowing = true;
        GDebug.Assert(mChoiceList.Count <= MaxChoiceCount, "choice count exceeds from max.");
        if (mChoiceList.Count == 0)
            return;
        ChoiceListContainer = new FrameImage("AdvEffect.swf:mcChoices4_1") { Position = sChoicesPlace };
        // Three answers select frame 2, and the loop hides the fourth button.
        ChoiceListContainer.CurrentFrame = mChoiceList.Count - 1;
        for (int i = 0; i < MaxChoiceCount; i++)
        {
            string button = $"mcChoicesBtn{i + 1}";
            if (i < mChoiceList.Count)
                Offer(ChoiceListContainer, button, mChoiceList[i]);
            else
                ChoiceListContainer.SetVisible(button, false);
        }
        AdvGuiManager.Current.BaseRoot.AddChild(ChoiceListContainer);
        mExecutor.TurnList.SetNextTurnTo(-1);
    }

    private void Offer(Widget list, string button, ChoiceInfo choice)
    {
        list.Bind<RubyedTextField>($"{button}/txtChoices")
            .Show(new TextCommandParser().Parse(RubyedTextField.FONT_M, choice.Text));
        list.BindButton(
            button,
            SystemSound.Confirm,
            () =>
            {
                choice.Exec();
                GotoTurnEnd();
            }
        );
    }

    private void CloseChoiceList()
    {
        ChoiceListContainer?.RemoveFromParent();
        ChoiceListContainer = null;
    }

    private readonly record struct ChoiceInfo(string Text, Action Exec);
}
