/*
 * Builds two rows of toggles, each row a table from filter value to toggle in which 0 is the
 * toggle for all. Opening lights the caller's filter, and each tap lights one toggle of its row
 * and puts its value into mChoice. Only the confirm button hands mChoice to the caller's callback.
 * The two classes at the end differ in their symbols and in the stars they offer.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Lets the player narrow a list to one attribute and one rarity. The back key forgets what he has picked.</summary>
public class ListFilterPopup : FrontPopupBaseWidget
{
    private const int Attributes = 5;

    private readonly Dictionary<int, FrameImage> mAwakeRefineItemImage = [];
    private readonly Dictionary<int, FrameImage> mRarityRefineItemImage = [];
    private RefineValueBundle mChoice = new();
    private Action<RefineValueBundle>? mConfirmRefineCallback;

    /// <param name="rarities">The stars that are offered; the symbol's further toggles are hidden.</param>
    public ListFilterPopup(string path, string windowName, params int[] rarities)
        : base(path)
    {
        var window = Bind<FrameImage>(windowName);
        window.BindButton("mcBtnAdvance", SystemSound.Confirm, OnClickConfirm);
        AddToggle(mAwakeRefineItemImage, 0, window.Bind<FrameImage>("mcRefinePnlAll"), SetToggleAwakeRefine);
        // Values start at 1 because 0 is taken by the toggle for all, while frames start at 0:
        // mcRefinePnl00 stands for 1 and is set to frame 0.
        for (int i = 0; i < Attributes; i++)
            AddToggle(mAwakeRefineItemImage, i + 1, window.Bind<FrameImage>($"mcRefinePnl0{i}"), SetToggleAwakeRefine)
                .SetFrame("mcAttri", i);

        AddToggle(mRarityRefineItemImage, 0, window.Bind<FrameImage>("mcRefineAwakePnlAll"), SetToggleRarityRefine);
        foreach (var (i, toggle) in window.LoadWidgetListByName<FrameImage>("mcRefinePnl1").Index())
        {
            if (i >= rarities.Length)
                toggle.IsVisible = false;
            else
                AddToggle(mRarityRefineItemImage, rarities[i], toggle, SetToggleRarityRefine)
                    .SetFrame("mcRearMark", rarities[i] - 1);
        }
    }

    public void OpenPopup(RefineValueBundle choice, Action<RefineValueBundle> onConfirm)
    {
        // The popup can be opened again and again, so each opening replaces the callback of the
        // last.
        mConfirmRefineCallback = onConfirm;
        // Both values go the same way as a tap, which overwrites whatever was picked before but
        // not confirmed.
        SetToggleAwakeRefine(choice.AWAKE_VALUE);
        SetToggleRarityRefine(choice.RARITY_VALUE);
        OpenPopup();
    }

    private static FrameImage AddToggle(Dictionary<int, FrameImage> row, int value, FrameImage toggle, Action<int> choose)
    {
        toggle.OnTap(SystemSound.Choose, () => choose(value));
        row[value] = toggle;
        return toggle;
    }

    /// <summary>Returns the value that is lit: 0 for one that the row does not offer.</summary>
    private static int Light(Dictionary<int, FrameImage> row, int value)
    {
        // Falling back to 0 keeps one toggle lit and the choice in step with it: where 2, 3 and 4
        // are offered, a saved 1 lights the toggle for all and returns 0.
        int lit = row.ContainsKey(value) ? value : 0;
        foreach (var (offered, toggle) in row)
            toggle.CurrentFrame = offered == lit ? 1 : 0;
        return lit;
    }

    /// <summary>
    /// The copy made by with leaves a bundle that was already handed to a callback unchanged by
    /// later taps.
    /// </summary>
    private void SetToggleAwakeRefine(int value) => mChoice = mChoice with { AWAKE_VALUE = Light(mAwakeRefineItemImage, value) };

    private void SetToggleRarityRefine(int value) =>
        mChoice = mChoice with { RARITY_VALUE = Light(mRarityRefineItemImage, value) };

    protected override void OnBackKeyPressed() => HidePopup();

    private void OnClickConfirm()
    {
        if (!IsOpen)
            return;
        mConfirmRefineCallback?.Invoke(mChoice);
        HidePopup();
    }
}

/// <summary>The filter of dolls, who have at least two stars.</summary>
public class DollListFilterPopup() : ListFilterPopup("PopupPinoList.swf:mcPopupRefine", "mcRefineWin", 2, 3, 4);

/// <summary>The filter of films and clothes.</summary>
public class OtherListFilterPopup() : ListFilterPopup("PopupPinoList.swf:mcPopupRefineFilm", "mcRefineWin_Film", 1, 2, 3, 4);
