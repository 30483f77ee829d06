/*
 * Sends the order for a piece and reports the outcome. Request leads to ShowMaking, which plays
 * two cut scenes one after the other, and SetQuality then fills the panel, starts the rank and
 * opens the popup. The avatar that the advance popup has hidden is shown again by Present. Going
 * back requests the advance popup for the same recipe, so that gold and materials are read afresh.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Has a piece made, lets the player watch the owners at work, and shows how well it has turned out.</summary>
public class PopupSalonProductionResultWidget : MallPopup
{
    private readonly SalonProductionManeger mSalon;
    private readonly SalonProductionAvatarPanelWidget mAvatarResultPanel = new("mcSalonPnl01");
    private readonly QualityAnimPanel mQualityAnimPanel = new();
    private int mRecipeId;

    public PopupSalonProductionResultWidget(SalonProductionManeger salon)
        : base("mcProductionResult", salon)
    {
        mSalon = salon;
        Bind<FrameImage>("mcSalonPnl00Position").AddChild(mAvatarResultPanel);
        Bind<ButtonWidget>("mcProductionResultWin/mcBackBtn").OnButtonClickedCallback += _ => ClosePopup();
        AddChild(mQualityAnimPanel);
    }

    public void Request(int recipe)
    {
        mRecipeId = recipe;
        Guard.Send(Calls.MakeAvatar, new() { SalonProductionRecipeId = recipe }, ShowMaking, GoToPrePopup);
    }

    public override void HidePopup()
    {
        mQualityAnimPanel.SetInformation("");
        base.HidePopup();
    }

    protected override void GoToPrePopup() => mSalon.popupSalonProductionAdvanceWidget.Request(mRecipeId);

    private void ShowMaking(MakeSalonProduction made)
    {
        var cutScenes = ServiceLocator.Require<MallCutSceneManager>();
        // Stored before the cut scenes, so that the advance popup judges the next piece by this
        // reply.
        mSalon.popupSalonProductionListWidget.isCanMakeAvatar = made.IsCanMakeAvatar != 0;
        cutScenes.cutSceneMakeAvater.PlayWithoutFooter(() =>
            cutScenes.cutSceneMakeAvaterFinish.PlayCutScene(() => SetQuality(made))
        );
    }

    private void SetQuality(MakeSalonProduction made)
    {
        ServiceLocator.Require<SalonManager>().Present();
        SetNumber("mcGoldMedalStatus/txtGoldMedalStatus", made.Gold);
        mAvatarResultPanel.SetData(new AvatarRecipeItemModel(made.SalonProductionRecipeData));
        mQualityAnimPanel.SetInformation(made.Quality);
        OpenPopup();
    }
}

/// <summary>A flash of light, out of which the rank of a piece appears.</summary>
public class QualityAnimPanel() : FrameImage($"{MallPopup.SwfName}:mcRankAnime")
{
    private const int WHITE_OUT_ANIMATION = 24;
    private const int QULITY_ANIMATION = 59;

    /// <summary>
    /// Name and number both count: the name is compared with the server's quality, case included,
    /// and the number finds the clips. For "c" these are mcRankWhiteAnime2 and, inside it,
    /// mcRankAnime2.
    /// </summary>
    public enum QualityAnimType
    {
        a,
        b,
        c,
        d,
    }

    /// <summary>An unknown quality shows no rank.</summary>
    public void SetInformation(string quality)
    {
        foreach (var type in Enum.GetValues<QualityAnimType>())
        {
            var whiteOut = Bind<AnimationWidget>($"mcRankWhiteAnime{(int)type}");
            var qualityAnim = whiteOut.Bind<AnimationWidget>($"mcRankAnime{(int)type}");
            // Rewinds every rank, shown or not, since the panel is used again for the next piece.
            whiteOut.CurrentFrame = 0;
            qualityAnim.CurrentFrame = 0;
            whiteOut.IsVisible = quality == type.ToString();
            if (!whiteOut.IsVisible)
                continue;
            // The rank's clip lies inside the flash and is seen only with it. Both start together,
            // the flash up to frame 24 and the rank up to 59.
            whiteOut.PlayAnimation(0, WHITE_OUT_ANIMATION);
            qualityAnim.PlayAnimation(0, QULITY_ANIMATION);
        }
    }
}
