/*
 * Binds the numbered tiles of the menu window to the popups they open and enables them by the
 * player's position in the club. The constructor adds the tiles; the creator then calls
 * SetAuthority with the known position, and later storage updates call it through
 * OnUpdatedCallback. Opening starts the room's automatic sending and OnLeft stops it, so the two
 * must stay paired. ClubMenuButton holds the rules on who may use a tile.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Rooms;
using static Vantrel.Records.ClubPositionUtil;

namespace Menu;

/// <summary>The way to all screens of the player's club. Each is made when it is first wanted, and kept for the visit.</summary>
public class ClubMenuPopup : ClubPopup
{
    private readonly FreeRunService mRoom;
    private readonly List<ClubMenuButton> mButtons = [];

    public ClubMenuPopup(FreeRunService room)
        : base("MenuClub.swf:mcPopupMenu", "mcClubMenu")
    {
        mRoom = room;
        Add("00", ClubMenuType.CLUB_INFOMATION, Kept<CommonClubProfile>());
        Add("01", ClubMenuType.CLUB_NAME, Kept<ClubNamePopup>());
        Add("02", ClubMenuType.CLUB_EMBLEM, Kept<ClubEmblemPopup>());
        Add("03", ClubMenuType.CLUB_INTRODUCTION, Kept<ClubIntroductionPopup>());
        // OpenPopup is taken from the service here, while the menu is built, so
        // ClubMemberListPopup must be registered by then; the applicants' popup below needs the
        // same.
        Add("04", ClubMenuType.MEMBER_LIST, ServiceLocator.Require<ClubMemberListPopup>().OpenPopup);
        Add("05", ClubMenuType.CLUB_SEARCH, Kept<ClubSearchPopup>());
        Add("07", ClubMenuType.RECRUITING_CONDITIONS, Kept<ClubConditionPopup>());
        Add("08", ClubMenuType.MEMBER_SCOUT, Kept<ClubScoutMemberPopup>());
        Add("09", ClubMenuType.FACILITY_EDIT, Kept<ClubObjectPopup>());
        Add("0b", ClubMenuType.APPLICANT_USER_LIST, ServiceLocator.Require<ClubApplicantUserListPopup>().OpenPopup);
        Add("0d", ClubMenuType.ASTRO_TIME, Kept<ClubAstroTimeConfigPopup>());
        Add("10", ClubMenuType.STRATEGY_BOARD, Kept<ClubStrategyPopup>());
        Storage.OnUpdatedCallback += () => SetAuthority(Storage.Position);
    }

    public void SetAuthority(ClubPositionType position)
    {
        // A position of value 1 selects frame 0.
        Window.SetFrame("mcPositionMark", (int)position - 1);
        mButtons.ForEach(button => button.SetAuthority(position));
    }

    public override void OpenPopup()
    {
        mRoom.StartAutoSend();
        base.OpenPopup();
        Storage.UpdateStorageData(); // he may have been appointed since
    }

    protected override void OnLeft() => mRoom.StopAutoSend();

    /// <summary>
    /// Hands out an action with a popup variable of its own. The first call creates the popup and
    /// later calls open the same one, so a tile that is not tapped creates no window.
    /// </summary>
    private static Action Kept<TPopup>()
        where TPopup : ClubPopup, new()
    {
        TPopup? popup = null;
        return () => (popup ??= new()).OpenPopup();
    }

    private void Add(string number, ClubMenuType type, Action open)
    {
        mButtons.Add(Window.Bind<ClubMenuButton>($"mcMenuBtn{number}"));
        mButtons[^1].SetButton(type, open);
    }
}

/// <summary>A tile of the club's menu, with a mark for each position that may use it.</summary>
public class ClubMenuButton : FrameImage
{
    private ClubMenuType mType;

    public ButtonWidget Btn => Bind<ButtonWidget>("mcMenuButton");

    public void SetButton(ClubMenuType type, Action open)
    {
        // The type has to be stored before the loop, because IsFor reads it for the marks.
        mType = type;
        BindButton("mcMenuButton", SystemSound.Open, open);
        for (var position = ClubPositionType.MASTER; position <= ClubPositionType.MEMBER; position++)
        {
            // Value 1 gives mcPosition00 and frame 0, value 2 gives mcPosition01 and frame 1.
            var mark = Bind<FrameImage>($"mcPositionList/mcPosition{(int)position - 1:D2}");
            mark.CurrentFrame = (int)position - 1;
            mark.IsVisible = IsFor(position);
        }
    }

    /// <summary>
    /// A position value outside the enum leaves the tile enabled, whatever its type.
    /// </summary>
    public void SetAuthority(ClubPositionType position) => Btn.IsButtonEnabled = IsFor(position) || !Enum.IsDefined(position);

    /// <summary>
    /// Types without a line of their own are open to every position, so a new restricted screen
    /// needs a line here.
    /// </summary>
    private bool IsFor(ClubPositionType position) =>
        mType switch
        {
            ClubMenuType.CLUB_NAME => CanChangeClubName(position),
            ClubMenuType.CLUB_EMBLEM => CanChangeEmblem(position),
            ClubMenuType.CLUB_INTRODUCTION => CanEditProfile(position),
            ClubMenuType.RECRUITING_CONDITIONS => CanChangeWantedContent(position),
            ClubMenuType.MEMBER_SCOUT => CanSentScoutRequest(position),
            ClubMenuType.APPLICANT_USER_LIST => CanApplyRequest(position),
            _ => true,
        };
}
