/*
 * Fills the common picker with three kinds of things: phrases, stamps and gestures. Each class
 * names its layout and cell, hands its items to Show in the constructor, and draws a single cell
 * in Draw. Phrases and gestures are shown once as they stand at construction. Stamps are shown set
 * by set, driven by the StampPageAreaWidget inside the picker.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Offers the phrases.</summary>
public class FixedPhrasePopupWidget : ChatCommonPopupWidget<ChatFixedPhraseData>
{
    public FixedPhrasePopupWidget()
        : base("ChatFooter.swf:mcPopupFixedPhrase", "ChatFooter.swf:mcFixedPhrase0")
    {
        Show(Service.FixedPhraseList);
    }

    protected override void Draw(ButtonWidget cell, ChatFixedPhraseData phrase)
    {
        cell.SetText("mcBtnText/txtBtn", phrase.Comment);
        // The frame counts from the first valid type, so a phrase of type ValidRange_Begin gets 0.
        cell.SetFrame("mcShape", phrase.CommentType - (int)EChatMessageBalloonType.ValidRange_Begin);
    }

    protected override ButtonWidget CreateCell(string path) => new FixedPhraseItemWidget(path);

    /// <summary>Sounds when the finger that has pressed it leaves the screen, wherever that is.</summary>
    private sealed class FixedPhraseItemWidget : ButtonWidget
    {
        /// <summary>
        /// Each press listens for the next release anywhere, and OnReleased takes itself off again,
        /// so one press gives one sound.
        /// </summary>
        public FixedPhraseItemWidget(string path)
            : base(path) => OnMouseDownCallback += _ => Input.OnMouseUpAnyCallback += OnReleased;

        protected override void OnDestroy()
        {
            // A cell destroyed while it is pressed would otherwise still be called at the release.
            Input.OnMouseUpAnyCallback -= OnReleased;
            base.OnDestroy();
        }

        private void OnReleased(InputManager input)
        {
            input.OnMouseUpAnyCallback -= OnReleased;
            SystemSound.Play(SystemSound.Confirm);
        }
    }
}

/// <summary>Offers the stamps of one of the player's sets.</summary>
public class StampPopupWidget : ChatCommonPopupWidget<StampId>
{
    private const float StampSize = 124;

    public StampPopupWidget()
        : base("ChatFooter.swf:mcPopupStamp", "ChatFooter.swf:mcPicture")
    {
        var sets = Bind<StampPageAreaWidget>("mcStampSetPageArea");
        // Has to be set before sets.Show, which chooses the first set at once and so fills the
        // cells through this callback. The stamps are looked up in the service's list at each
        // choice.
        sets.OnStampSetChangedCallback = setId =>
            Show(Service.StampList.Where(stamp => stamp.StampSetId == setId).Select(stamp => new StampId(setId, stamp.ImageNo)));
        // With no sets the callback does not come, so this call is what leaves the picker empty
        // with its arrows hidden.
        Show([]);
        // The list holds one entry for each stamp, so the set ids repeat: stamps of sets 1, 1 and
        // 2 give the ids 1 and 2.
        sets.Show([.. Service.StampList.Select(stamp => stamp.StampSetId).Distinct()]);
    }

    protected override void Draw(ButtonWidget cell, StampId stamp) => cell.Bind<FrameImage>("mcIcon").ShowStamp(stamp, StampSize);
}

/// <summary>Offers the gestures.</summary>
public class PictureMotionPopupWidget : ChatCommonPopupWidget<int>
{
    public PictureMotionPopupWidget()
        : base("ChatFooter.swf:mcPopupEmotion", "ChatFooter.swf:mcPicture")
    {
        Show(Service.EmotionIdList);
    }

    protected override void Draw(ButtonWidget cell, int gesture) =>
        cell.Bind<FrameImage>("mcIcon").ShowPicture(done => ResourceManager.Instance.GetPictureMotionIconAsync(gesture, done));
}
