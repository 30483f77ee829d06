/*
 * Lets the player try clothes, voice, hair, face and colours on the avatar. OpenPopup calls Requst
 * for the wardrobe, and Init turns the answer into a DressUpSelection that is shared through
 * SalonManager. The panels and colour popups change that selection; ShowOutfit puts it on the
 * model and redraws the slots. FinishedDressUp sends it, and KeepForOtherScenes then passes the
 * new look on. While the selection is null there is no wardrobe to work with, and the methods that
 * need one return at once.
 */
using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Localize.MallLocalizeKey;

namespace Menu;

/// <summary>Dresses the avatar. Nothing is kept until the player finishes.</summary>
public class DressUpAvatarPopup : MallPopup
{
    private const string Window = "mcDressUpAdvanceWin/";
    private const string Icons = "mcDressUpIcons/";
    private const string HairColorSlot = Icons + "mcDressUpIcon04";
    private const string EyeColorSlot = Icons + "mcDressUpIcon06";
    private const int IconSize = 96;
    private const int ColorIconSize = 54;
    private const int VoiceSample = 3;

    /// <summary>
    /// Hair and face each have two labels in the same frame, one for the shape and one for its
    /// colour.
    /// </summary>
    private static readonly (string Frame, MallLocalizeKey Text)[] sLabels =
    [
        ("mcTopsIconBack/dresstxtbox", Salon_Tops),
        ("mcBottomsIconBack/dresstxtbox", Salon_Bottoms),
        ("mcVoiceIconBack/dresstxtbox", Salon_Voice),
        ("mcHareIconBack/dresstxtbox", Salon_Hair),
        ("mcHareIconBack/dresstxtbox_color", Salon_HairColor),
        ("mcHeadIconBack/dresstxtbox", Salon_Face),
        ("mcHeadIconBack/dresstxtbox_color", Salon_FaceColor),
    ];

    private readonly SalonProductionManeger mSalon;
    private readonly ItemAvaterFramePnl mIconPanel = ItemAvaterFramePnl.OfEightIcons();
    private readonly ItemAvaterFramePnl mVoicePanel = ItemAvaterFramePnl.OfSixNames();
    private readonly AvatarColorPopup mHairColors;
    private readonly AvatarColorPopup mEyeColors;
    private readonly ButtonWidget mFinishButton;

    public DressUpAvatarPopup(SalonProductionManeger salon)
        : base("mcDressUpAdvance", salon)
    {
        mSalon = salon;
        mHairColors = AvatarColorPopup.ForHair(salon);
        mEyeColors = AvatarColorPopup.ForEyes(salon);
        SetText("mcTitle2/txtTitle", Salon_DressUpTitle);
        foreach (var (frame, text) in sLabels)
            SetText($"{Icons}{frame}/txtBtn", text);
        foreach (var category in DressUpPanelState.All)
            BindButton(Icons + category.Slot, SystemSound.Confirm, () => OpenCategory(category));
        BindButton(HairColorSlot, SystemSound.Open, OpenHairColorPopup);
        BindButton(EyeColorSlot, SystemSound.Open, OpenEyeColorPopup);
        foreach (var panel in (ItemAvaterFramePnl[])[mIconPanel, mVoicePanel])
        {
            Bind<FrameImage>("mcDressUpAdvanceWin").AddChild(panel);
            panel.OnChosen = OnChosen;
        }
        BindBackButton(Window + "mcBackBtn");
        SetText(Window + "mcBackBtn/txtBtn", Salon_Back);
        mFinishButton = BindButton(Window + "mcDecisionBtn2", SystemSound.Confirm, FinishedDressUp);
        mFinishButton.SetText("txtBtn", Salon_DressUpFinish);
    }

    private static SalonManager Avatar => ServiceLocator.Require<SalonManager>();

    public override void OpenPopup()
    {
        base.OpenPopup();
        App.Screen.AwaitPage();
        Requst();
    }

    /// <summary>The wardrobe need not be waited for, unlike the answer to a new outfit.</summary>
    public override void ClosePopup()
    {
        // The selection tells which request may be under way: while it is null that is the
        // wardrobe, afterwards a new outfit, which must not be dropped.
        if (IsOpen && Avatar.Selection == null)
            Guard.Abandon();
        base.ClosePopup();
    }

    /// <summary>
    /// Clears the selection and hides or disables what depends on it until Init has a new one.
    /// FinishedDressUp also hands this method to Guard, so it has to work over an outfit already on
    /// show and not just at opening.
    /// </summary>
    public void Requst()
    {
        Avatar.Selection = null;
        mVoicePanel.IsVisible = false;
        mIconPanel.IsVisible = false;
        mFinishButton.IsButtonEnabled = false;
        SetVisible("mcDressUpIcons", false);
        Guard.Send(Calls.GetDressUpItemData, Init, ClosePopup);
    }

    public void FinishedDressUp()
    {
        if (Avatar.Selection is not { } selection)
            return;
        // He may try something else on before the answer comes.
        var sent = selection.OutsideTheSalon;
        // Other scenes get the outfit only when the player has read the message. By then the
        // selection may have changed, hence the copy in sent.
        Guard.Send(
            Calls.DressUp,
            new() { CommonViewDressedAvatarItem = selection.Outfit() },
            () => Messages.Show(Salon_DressUpResultTitle, Salon_DressUpResultText, () => KeepForOtherScenes(sent)),
            Requst
        );
    }

    /// <summary>
    /// Going back drops the selection together with the model, so whatever was tried on but not
    /// finished is gone.
    /// </summary>
    protected override void GoToPrePopup()
    {
        Avatar.Selection = null;
        Avatar.DestroySceneObject();
        mSalon.salonTopWidget.Request();
    }

    private static void KeepForOtherScenes(AvatarPartsInfo parts)
    {
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.AvatarPartsInfo, parts);
        // The cache or its avatar may not exist; the shared data set above then carries the new
        // look alone.
        var cached = ServiceLocator.Get<GameObjectCacheService>()?.Avatar;
        // Hides the cached avatar again once its new parts are on, as it belongs to other scenes
        // and not to this popup.
        cached?.UpdateAsync(parts, GameConfig.AnimatorType.Mypage, _ => cached.SetVisible(false), isDestroyParts: true);
    }

    private void Init(DressUpItemData data)
    {
        var worn = new DressUpSelection(data);
        // Has to be set before OpenCategory, which does nothing while there is no selection.
        Avatar.Selection = worn;
        mFinishButton.IsButtonEnabled = true;
        SetVisible("mcDressUpIcons", true);
        ShowSlots(worn);
        OpenCategory(DressUpPanelState.Tops);
        App.Screen.AwaitPage();
        // The icons can be seen before the model's parts have loaded. The wait is ended first,
        // whatever has happened since. The outfit is drawn only if the popup is still open and the
        // selection is the same object, because another Requst would have replaced it and made
        // this callback out of date.
        Avatar.LoadAhead(() =>
        {
            App.Screen.ShowPage();
            if (IsOpen && Avatar.Selection == worn)
                ShowOutfit();
        });
    }

    private void OpenCategory(DressUpPanelState category)
    {
        if (Avatar.Selection == null)
            return;
        // Both panels share one place, so both are hidden and SetState is left to bring up the
        // right one: names for the voice, icons for everything else.
        mIconPanel.IsVisible = false;
        mVoicePanel.IsVisible = false;
        (category == DressUpPanelState.Voice ? mVoicePanel : mIconPanel).SetState(category, Avatar.Selection);
        foreach (var one in DressUpPanelState.All)
            SetVisible($"{Icons}{one.Slot}/mcCursor", one == category);
    }

    private void OnChosen(DressUpPanelState category)
    {
        if (Avatar.Selection is not { } worn)
            return;
        // A voice does not change the look, so the model is left alone and the player hears a
        // sample instead.
        if (category != DressUpPanelState.Voice)
        {
            ShowOutfit();
            return;
        }
        ShowSlots(worn);
        ServiceLocator.Require<SoundManager>().PlayVoice(worn.VoiceId, VoiceSample, VoiceType.Common);
    }

    private void OpenHairColorPopup()
    {
        if (Avatar.Selection is not { } worn)
            return;
        // The colours belong to the hairstyle now chosen, so the list is read anew at each
        // opening. The choice goes into the selection first, since ShowOutfit draws from there.
        mHairColors.OpenPopup(
            worn.Hair.CommonViewAvatarColorListList,
            worn.selectedHairColor,
            color =>
            {
                worn.selectedHairColor = color;
                ShowOutfit();
            }
        );
    }

    private void OpenEyeColorPopup()
    {
        if (Avatar.Selection is not { } worn)
            return;
        mEyeColors.OpenPopup(
            worn.Face.CommonViewAvatarColorList,
            worn.selectedFaceColor,
            color =>
            {
                worn.selectedFaceColor = color;
                ShowOutfit();
            }
        );
    }

    private void ShowOutfit()
    {
        if (Avatar.Selection is not { } worn)
            return;
        Avatar.SetAvatar();
        // Fetched again after SetAvatar, so that the widget turns the model that wears the current
        // outfit.
        Bind<ModelRotationControlerWidget>("mcPlayerArea").gameObj = Avatar.GetSceneObject();
        ShowSlots(worn);
    }

    /// <summary>
    /// Redraws each slot from the selection and covers those whose part is hidden by something
    /// worn. Call it after every change, since one piece can cover or free the slot of another.
    /// </summary>
    private void ShowSlots(DressUpSelection worn)
    {
        foreach (var category in DressUpPanelState.All)
        {
            Bind<FrameImage>($"{Icons}{category.Slot}/mcItemPosition").ShowIcon(category.WornIcon(worn), size: IconSize);
            Cover(Icons + category.Slot, worn.Hides(category.HideFlag));
        }
        // A colour slot follows the flag of its part: when the hair is hidden, both the hairstyle
        // and its colour are covered.
        ShowColor(HairColorSlot, worn.selectedHairColor, DressUpPanelState.Hair);
        ShowColor(EyeColorSlot, worn.selectedFaceColor, DressUpPanelState.Face);

        void ShowColor(string slot, CommonViewAvatarColor color, DressUpPanelState category)
        {
            AvatarColorPopup.ShowColor(Bind<FrameImage>(slot + "/ColorIconPosition"), color, ColorIconSize);
            Cover(slot, worn.Hides(category.HideFlag));
        }
    }

    /// <summary>
    /// Button and mask change together, so a slot that looks covered cannot be tapped and one
    /// without the mask can.
    /// </summary>
    private void Cover(string slot, bool isCovered)
    {
        Bind<ButtonWidget>(slot).IsButtonEnabled = !isCovered;
        SetVisible(slot + "/mcItemMask", isCovered);
    }
}
