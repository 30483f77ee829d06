/*
 * Turns the server's word about a reward link into a localised message and then lets the start-up
 * go on. UrlSchemeRewardManager picks the partner by its Scheme and calls ShowMessage, which finds
 * the text through that partner's TextOf.
 */
using Vantrel.Common;
using Vantrel.Localize;
using Key = Vantrel.Localize.UrlSchemeRewardLocalizeKey;

namespace Vantrel.Startup;

/// <summary>A partner whose links bring rewards, and what the player is told for each word of the server.</summary>
public abstract class UrlSchemeReward(string scheme)
{
    public string Scheme => scheme;

    /// <summary>
    /// Offers no second try here: retry stays unused, and goOn runs when the message is closed.
    /// </summary>
    public virtual void ShowMessage(string word, Action retry, Action goOn) =>
        ErrorPopup.ShowMessage(DisplayText.Of(TextOf(word)), onClose: goOn);

    /// <summary>
    /// Needs a text for unknown words too, because a missing answer arrives as an empty word.
    /// </summary>
    protected abstract Key TextOf(string word);
}

/// <summary>Campaigns with serial codes.</summary>
public sealed class UrlSchemeRewardAtom() : UrlSchemeReward("vantrel.atom://")
{
    protected override Key TextOf(string word) =>
        word switch
        {
            "OK" => Key.RewardAtomOk,
            "DUPLICATE_CODE" => Key.RewardAtomCampDouble,
            "INVALID_CODE" => Key.RewardAtomInvalid,
            _ => Key.RewardAtomNetError,
        };
}

/// <summary>An exchange of points, which may be tried again when it has failed.</summary>
public sealed class UrlSchemeRewardPlayBit() : UrlSchemeReward("vantrel.playbit://")
{
    public override void ShowMessage(string word, Action retry, Action goOn)
    {
        // Only PLAYBIT_ERROR leads to the question, where yes sends the report again and no goes
        // on. An empty word gives RewardPlayBitNetError and so the plain message.
        if (TextOf(word) != Key.RewardPlayBitError)
            base.ShowMessage(word, retry, goOn);
        else
            ErrorPopup.ShowYesNoPopup(
                DisplayText.Of(Key.RewardPlayBitError),
                null,
                null,
                null,
                null,
                isYes => (isYes ? retry : goOn)(),
                ErrorPopup.BackKeyButton.None
            );
    }

    protected override Key TextOf(string word) =>
        word switch
        {
            "PLAYBIT_COMPLETE" => Key.RewardPlayBitOk,
            "PLAYBIT_ERROR" => Key.RewardPlayBitError,
            "PLAYBIT_DUPLICATE" => Key.RewardPlayBitDuplicate,
            "PLAYBIT_IGNORE" => Key.RewardPlayBitIgnore,
            _ => Key.RewardPlayBitNetError,
        };
}
