/*
 * Shows the selected doll large, with her names and figures, and switches between card and model.
 * SetDollView writes the fields and ends in UpdateCurrentView, which the switch button calls too
 * and which follows mShowsModel. The model is placed before the camera and not in the panel, so
 * hiding the panel would not remove it; each change of doll or view therefore destroys it first.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The selected doll, as her card or as her model. The choice lasts for the visit.</summary>
public class GachaResultDollViewPanel : FrameImage
{
    private const int CardSize = 588;
    private const int NameWidth = 270;

    // Leaning further towards the wide lens, her head would leave the picture.
    private static readonly Vector3 sModelPosition = new(0, 0.3f, 3.5f);
    private static readonly Vector3 sModelRotation = new(5, 180, 0);

    private readonly GachaResourcesManager mResources = ServiceLocator.Require<GachaResourcesManager>();

    private GachaDollData? mDoll;
    private bool mShowsModel;

    public GachaResultDollViewPanel()
    {
        SetText("mcViewBtn/TxtBtn", GachaText.kirikae);
        BindButton("mcViewBtn", SystemSound.Confirm, OnChangeDollToggle);
        BindButton("mcDetailBtn", OnDetail);
    }

    /// <summary>Without a doll the panel is hidden.</summary>
    public void SetDollView(GachaDollData? doll, Action? onShown = null)
    {
        mDoll = doll;
        IsVisible = doll != null;
        // Before the return for null below, so that the model also goes when no doll follows.
        mResources.DestroyResultDoll();
        var pictures = ResourceManager.Instance;
        // Only the card reports through onShown, even while the model is chosen and the card's
        // slot is hidden. Without a doll, nothing calls it.
        Show("Position", pictures.GetDollCardIllustNamePictureAsync, CardSize, onShown);
        Show("PositionName00", pictures.GetDollAnotherNameImgAsync, NameWidth);
        Show("PositionName01", pictures.GetDollNameImgAsync, NameWidth);
        if (doll == null)
            return;
        SetFrame("mc00RARE", GachaPrize.GradeOf(doll) - 1);
        SetFrame("mc00Atri", doll.Attribute - 1);
        SetText("Txt_Type", EditExt.ERoleDisplayName(doll.Type));
        SetText("Txt_CV", $"CV：{doll.CharacterVoice}");
        // The order of the array sets the fields: Hp goes to Txt_Status00, Bp to Txt_Status03.
        foreach (var (index, value) in new[] { doll.Hp, doll.Atk, doll.Def, doll.Bp }.Index())
            SetNumber($"Txt_Status{index:D2}", value);
        // IsNew is a number, and only 1 means new. The two conditions are opposites, so just one
        // of the two marks shows.
        SetVisible("mcNew", doll.IsNew == 1);
        SetVisible("mc03StarParts00", doll.IsNew != 1);
        SetVisible("mcDetailBtn", !ServiceLocator.Require<GachaTutorial>().IsPlayTutorial);
        UpdateCurrentView();
    }

    private void Show(string path, Action<int, Action<Sprite?>> load, int size, Action? onShown = null)
    {
        var slot = Bind<FrameImage>(path);
        // The id is copied into a local, so the loader asks for this doll even if mDoll has
        // changed by the time it runs.
        if (mDoll is { DollId: var id })
            slot.ShowPicture(done => load(id, done), onShown, size);
        else
            slot.ClearPicture();
    }

    private void OnChangeDollToggle()
    {
        mShowsModel = !mShowsModel;
        UpdateCurrentView();
    }

    private void UpdateCurrentView()
    {
        SetVisible("Position", !mShowsModel);
        mResources.DestroyResultDoll();
        // Ends here when the card is chosen, when there is no doll, or when no model could be made
        // for her.
        if (!mShowsModel || mDoll is not { } doll || mResources.CreateResultDoll(doll.DollId) is not { } model)
            return;
        GachaResourcesManager.PlaceBeforeCamera(model, sModelPosition, sModelRotation, Vector3.One);
        GachaResourcesManager.SetDollWaitAnimation(model);
    }

    private void OnDetail()
    {
        if (mDoll is not { } doll)
            return;
        // The details go by UserDollId, the pictures above by DollId. The data is set before the
        // window opens.
        mResources.DollDetailPopup.SetData(doll.UserDollId);
        mResources.DollDetailPopup.OpenPopup();
    }
}
