/*
 * Shows the player's club in the header and decides what a tap on it does. ShowClub takes the club
 * record, sets IsClubMember and then calls UpdateClubGate, which enables or covers the button, and
 * UpdateClubButtonState, which draws the emblem and picks the tap handler. A member's tap goes
 * through MoveScene to the club scene, while anyone else's goes through Bars.DemandClub. BindClub
 * has to run before ShowClub, because it fills the widget fields that the others use.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Menu;

// The plate of the player's club, which leads into its room or to finding one.
public partial class HeaderWidget
{
    /// <summary>
    /// MoveScene compares its argument with this name to tell the club, which needs a login
    /// request, from scenes it can load directly.
    /// </summary>
    public const string StringMenuClub = MenuClub.SceneName;

    private const int EmblemSize = 56;

    private FrameImage mClubBase;
    private FrameImage mClubEmblem;
    private ButtonWidget mClubButton;

    public bool IsClubMember { get; private set; }

    /// <summary>While set, a tap on the plate goes on meaning what it meant.</summary>
    public bool IsDisableClubButton { get; set; }

    /// <summary>It goes with its scene, and so do the lists behind it.</summary>
    public HeaderClubSearchPopup ClubPopup
    {
        // Two reads give two different popups as long as the first has not been given a parent, so
        // hold on to the result while setting one up, but not beyond its scene.
        get
        {
            if (field?.Parent is null)
                field = new HeaderClubSearchPopup();
            return field;
        }
    }

    /// <summary>Covers the plate until clubs are open to the player.</summary>
    public AnimationWidget mcRereaceInfo => Bind<AnimationWidget>("mcClubBtn/mcRereaceInfo");

    /// <summary>
    /// The result says whether the player is a member already; at false the search popup has been
    /// opened instead, so the caller should go on only at true.
    /// </summary>
    public override bool OpenJoinClubPopup()
    {
        if (!IsClubMember)
            ClubPopup.OpenPopup();
        return IsClubMember;
    }

    public void SetClubBtnEnabled(bool isEnabled) => mClubButton.IsButtonEnabled = isEnabled;

    public void HideEmblem() => mClubEmblem.IsVisible = false;

    /// <summary>Opens or covers the plate by how far the player has come.</summary>
    public void UpdateClubGate()
    {
        // With shared data the finished tutorial alone decides, so even a member stays locked out
        // until then; without that data, membership is the only hint left.
        bool isOpen = OpenContentsController.HasSharedData ? OpenContentsController.IsGvgTutorialFinished : IsClubMember;
        SetClubBtnEnabled(isOpen);
        mcRereaceInfo.IsVisible = !isOpen;
        mcRereaceInfo.SetText("txtcount", OpenContentsController.GvgCondition);
    }

    public void UpdateClubButtonState()
    {
        // Enter can come here before the server's first answer, when there is no club to draw yet.
        if (mGetData == null)
            return;
        if (IsClubMember)
            ShowEmblem(mGetData.ClubInfo.ClubEmblemId);
        else
            mClubEmblem.ClearPicture();
        // The flag holds back only the handler. The emblem above follows the membership
        // regardless.
        if (!IsDisableClubButton)
            mClubBase.OnMouseClickCallback = IsClubMember ? EnterClub : FindClub;
    }

    public void MoveScene(string sceneName)
    {
        // Runs ahead of both branches, so the cache is emptied even if the request for the club is
        // then refused.
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", false);
        if (sceneName == StringMenuClub)
            FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Club, onRefused: Bars.Refresh);
        else
            ServiceLocator.Require<LoadingManager>().StartLoading(sceneName, ELoadingEffectType.Type0);
    }

    /// <summary>
    /// The attribute tells the compiler that the constructor leaves these fields filled, though
    /// they are assigned here. For the same reason they cannot be readonly.
    /// </summary>
    [MemberNotNull(nameof(mClubBase), nameof(mClubEmblem), nameof(mClubButton))]
    private void BindClub()
    {
        mClubBase = Bind<FrameImage>("mcClubBtn");
        mClubButton = Bind<ButtonWidget>("mcClubBtn/mcClubBtn");
        mClubEmblem = Bind<FrameImage>("mcClubBtn/mcClubEmblemPosition");
        mClubEmblem.MouseChildrenEnabled = false;
        // Hidden until UpdateClubGate has a club record to judge by.
        mcRereaceInfo.IsVisible = false;
    }

    private void ShowClub(ClubInfoData club)
    {
        // Has to come first: the name, the gate and the tap handler below all depend on
        // IsClubMember.
        IsClubMember = club.ClubId != ClubLimits.NoClub;
        SetText("mcClubBtn/txtClubName", IsClubMember ? club.ClubName : "未所属");
        SetVisible("mcClubBtn/mcNoEmblem", !IsClubMember);
        UpdateClubGate();
        UpdateClubButtonState();
    }

    private void ShowEmblem(int emblemId)
    {
        var resources = ResourceManager.Instance;
        // Out of sight until the callback below shows it again, so that the previous club's emblem
        // is not seen while the new one loads.
        HideEmblem();
        // It must outlive the screen under which it happens to be loaded.
        using (resources.InCategory((int)EResourceCategory.MenuHeader))
            mClubEmblem.ShowPicture(
                done => resources.GetTeamEmblemAsync(emblemId, done),
                () => mClubEmblem.IsVisible = true,
                EmblemSize
            );
    }

    private void EnterClub(Widget plate)
    {
        SystemSound.Play(SystemSound.Confirm);
        MoveScene(StringMenuClub);
    }

    private void FindClub(Widget plate)
    {
        SystemSound.Play(SystemSound.Confirm);
        // Before the tutorial is finished, a tap that gets this far makes its sound and leads
        // nowhere.
        if (OpenContentsController.IsGvgTutorialFinished)
            Bars.DemandClub(() => MoveScene(StringMenuClub));
    }
}
