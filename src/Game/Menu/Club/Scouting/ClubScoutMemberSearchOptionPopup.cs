/*
 * Collects a name and four bands and sends them as one search for players. The rows are built from
 * lists whose index is the code sent to the server, with 0 for no preference. The search button
 * closes the popup and sends the request; the answer goes to the onFound action given to the
 * constructor, so the caller shows the result and this popup keeps only the choices.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The bands by which players are searched for; a band's code is its place in the list.</summary>
public static class ClubSearchMemberConst
{
    public const string Any = "指定なし";

    /// <summary>
    /// The order is part of the request: "31~60" is sent as 2. A band put in the middle would shift
    /// the code of those after it.
    /// </summary>
    public static IReadOnlyList<string> UserLevelDic { get; } = [Any, "1~30", "31~60", "61~90", "91~120", "121~150", "151~200"];
    public static IReadOnlyList<string> AstroWarPotentialDic { get; } = [Any, "C", "B", "A", "S", "SS"];
    public static IReadOnlyList<string> AstroFrequencyOfParticipation { get; } =
    [Any, "2回以下", "3~6回", "7回", "8~13回", "14回"];
}

/// <summary>Asks what kind of player the club looks for. It remembers the answers until the visit ends.</summary>
public class ClubScoutMemberSearchOptionPopup : ClubPopup
{
    private const int ChosenFrame = 2;

    private readonly InputWidget mUserNameText;
    private readonly OptionRow mUserLevel;
    private readonly OptionRow mAstroWarPotential;
    private readonly OptionRow mAstroFrequencyOfParticipation;
    private readonly OptionRow mGvgStartTime;

    public ClubScoutMemberSearchOptionPopup(Action<SearchClubMemberData> onFound)
        : base("MenuClub.swf:mcPopupMemberSearch", "mcTeamMember")
    {
        mUserNameText = InputWidget.BindBox(
            Window,
            "mcInputArea/inputText",
            CommonConst.MAX_USER_NAME_CHARACTERS,
            sound: SystemSound.Confirm
        );
        mUserLevel = Row("mcUserLevelBtn", ClubSearchMemberConst.UserLevelDic);
        mAstroFrequencyOfParticipation = Row("mcScore", ClubSearchMemberConst.AstroFrequencyOfParticipation);
        // Any is put in front, so the first start time gets code 1 and the rest follow in the
        // order of the dictionary's values.
        mGvgStartTime = Row("mcTime", [ClubSearchMemberConst.Any, .. GvgTimeConst.GvgStartTimeDic.Values]);
        var ranks = Enumerable.Range(0, ClubSearchMemberConst.AstroWarPotentialDic.Count);
        // Built without Row because these buttons carry icons instead of texts.
        mAstroWarPotential = new OptionRow(Window, "mcNautsRankBtn", ranks, ChosenFrame);
        // Rank 0 is Any and is given no icon. The frames count from 0, so rank 1, C, takes frame 0
        // and rank 5, SS, takes frame 4.
        foreach (int rank in ranks.Skip(1))
            mAstroWarPotential[rank].SetFrame("rankIcon", rank - 1);
        Window.BindButton("mcBtnAdvanst", SystemSound.Confirm, () => OnRequestSearch(onFound));
    }

    /// <summary>
    /// Makes one button per label and writes each label on the button with the same index, so that
    /// the row's Value can be sent as the band's code.
    /// </summary>
    private OptionRow Row(string prefix, IReadOnlyList<string> labels)
    {
        var row = new OptionRow(Window, prefix, Enumerable.Range(0, labels.Count), ChosenFrame);
        foreach (var (code, label) in labels.Index())
            row[code].SetText("txtBtn", label);
        return row;
    }

    private void OnRequestSearch(Action<SearchClubMemberData> onFound)
    {
        // A tap that arrives when the popup is no longer open sends no further search.
        if (!IsOpen)
            return;
        // Closing comes before the request, whose values are read from the widgets afterwards;
        // hiding must therefore leave the text and the choices as they are.
        HidePopup();
        Calls.UserSearch.Send(
            new()
            {
                UserName = mUserNameText.Text,
                UserLevel = mUserLevel.Value,
                AstroWarPotential = mAstroWarPotential.Value,
                AstroFrequencyOfParticipation = mAstroFrequencyOfParticipation.Value,
                GvgTime = mGvgStartTime.Value,
            },
            InThisScene(onFound)
        );
    }
}
