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
        Add("00", Everybody, Kept<CommonClubProfile>());
        Add("01", CanChangeClubName, Kept<ClubNamePopup>());
        Add("02", CanChangeEmblem, Kept<ClubEmblemPopup>());
        Add("03", CanEditProfile, Kept<ClubIntroductionPopup>());
        Add("04", Everybody, ServiceLocator.Require<ClubMemberListPopup>().OpenPopup);
        Add("05", Everybody, Kept<ClubSearchPopup>());
        Add("07", CanChangeWantedContent, Kept<ClubConditionPopup>());
        Add("08", CanSentScoutRequest, Kept<ClubScoutMemberPopup>());
        Add("09", Everybody, Kept<ClubObjectPopup>());
        Add("0b", CanApplyRequest, ServiceLocator.Require<ClubApplicantUserListPopup>().OpenPopup);
        Add("0d", Everybody, Kept<ClubAstroTimeConfigPopup>());
        Add("10", Everybody, Kept<ClubStrategyPopup>());
        Storage.OnUpdatedCallback += () => SetAuthority(Storage.Position);
    }

    public void SetAuthority(ClubPositionType position)
    {
        Window.SetFrame("mcPositionMark", (int)position - 1);
        mButtons.ForEach(button => button.SetAuthority(position));
    }

    public override void OpenPopup()
    {
        mRoom.StartAutoSend();
        base.OpenPopup();
    }

    protected override void OnLeft() => mRoom.StopAutoSend();

    private static bool Everybody(ClubPositionType position) => true;

    private static Action Kept<TPopup>()
        where TPopup : ClubPopup, new()
    {
        TPopup? popup = null;
        return () => (popup ??= new()).OpenPopup();
    }

    private void Add(string number, Predicate<ClubPositionType> isFor, Action open)
    {
        mButtons.Add(Window.Bind<ClubMenuButton>($"mcMenuBtn{number}"));
        mButtons[^1].SetButton(isFor, open);
    }
}

/// <summary>A tile of the club's menu, with a mark for each position that may use it.</summary>
public class ClubMenuButton : FrameImage
{
    private Predicate<ClubPositionType> mIsFor = _ => true;

    public ButtonWidget Btn => Bind<ButtonWidget>("mcMenuButton");

    public void SetButton(Predicate<ClubPositionType> isFor, Action open)
    {
        mIsFor = isFor;
        BindButton("mcMenuButton", SystemSound.Open, open);
        for (var position = ClubPositionType.MASTER; position <= ClubPositionType.MEMBER; position++)
        {
            var mark = Bind<FrameImage>($"mcPositionList/mcPosition{(int)position - 1:D2}");
            (mark.CurrentFrame, mark.IsVisible) = ((int)position - 1, isFor(position));
        }
    }

    public void SetAuthority(ClubPositionType position) => Btn.IsButtonEnabled = mIsFor(position) || !Enum.IsDefined(position);
}
