using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A screen of the archive. It is opened, asks for what it shows, and appears with the answer unless the player has left.
/// </summary>
public abstract class AbstractArchivePopup : FrontPopupBaseWidget
{
    private const string DollPosition = "mc00Position_Pino";
    private const string PersonPosition = "mc00Position_Chara";
    private const int AnswerVoice = 1;
    private const int TickledVoice = 2;
    private const int TapsUntilTickled = 10;

    private int mCharaClickCount;

    protected AbstractArchivePopup(string symbol)
        : base($"{MenuArchive.SwfName}:{symbol}")
    {
        IsVisible = false;
        if (GetChildObjectByName("mcBackBtn") != null)
            BindButton("mcBackBtn", SystemSound.Cancel, OnBackBtn);
    }

    protected static ArchiveManeger Manager => ArchiveManeger.Instance;
    protected static ArchiveBoundaryModel Selection => Manager.archiveBoundaryModel;
    protected static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    protected virtual bool HasFooter => true;
    protected virtual Widget Layer => Gui.Root_Popup;

    /// <summary>Opens the screen for the selection.</summary>
    public virtual void OpenPopUp()
    {
        Manager.TurnTo(this);
        App.Screen.AwaitPage();
        Bars.Show(header: false, footer: HasFooter);
        Request();
    }

    public virtual void OnBackKey()
    {
        SystemSound.Play(SystemSound.Cancel);
        OnBackBtn();
    }

    /// <summary>Goes, and lets go of what it has loaded.</summary>
    public virtual void Clear()
    {
        IsVisible = false;
        mCharaClickCount = 0;
    }

    protected abstract void Request();

    protected virtual void OnBackBtn() => Manager.GetArchiveTop().OpenPopUp();

    /// <summary>A callback that does nothing once another screen, or this one anew, has been opened.</summary>
    protected static Action WhileOpen(Action action) => Callback.While(IsThisOpening(), action);

    protected static Action<T> WhileOpen<T>(Action<T> action) => Callback.While(IsThisOpening(), action);

    private static Func<bool> IsThisOpening()
    {
        var manager = Manager;
        int opening = manager.Opening;
        return () => manager.Opening == opening;
    }

    protected static Action OnRefused() => WhileOpen(Manager.GoBack);

    protected static void OpenArchiveCoin(int archiveVisitedFlg)
    {
        if (archiveVisitedFlg == 0)
            Manager.GetArchiveCoin().OpenPopup();
    }

    protected void Appear(CommonArchiveTopHeader? header = null)
    {
        if (header != null)
            Manager.GetArchiveHeader().ShowArchiveHeader(ArchiveHeader.Title, header);
        Manager.NoteShown(this);
        App.Screen.ShowPage();
        if (IsVisible)
            return;
        // Below whatever has opened meanwhile, such as the global menu; but above the footer where it shares that layer.
        RemoveFromParent();
        Layer.AddChildAt(this, Layer == Gui.Root_Popup ? 0 : Layer.GetChildCount());
        IsVisible = true;
        SetCurrentState(State_Closed);
        TriggerEnterButton();
    }

    /// <summary>A doll's card or a person's figure, who answers a tap. Other types have no picture.</summary>
    protected void ShowCharacter(ArchiveType type, int characterId, float size)
    {
        ClearCharacter();
        if (type is not (ArchiveType.DOLL or ArchiveType.PERSON))
            return;
        var slot = Bind<FrameImage>(type == ArchiveType.DOLL ? DollPosition : PersonPosition);
        slot.MouseEnabled = true;
        slot.IsVisible = true;
        slot.OnMouseClickCallback = _ => OnCharaClick(characterId);
        slot.ShowPicture(
            ArchiveUtil.PictureOf(characterId, type == ArchiveType.DOLL ? ArchiveIllustId.Card : ArchiveIllustId.Figure),
            size: size
        );
    }

    protected void ClearCharacter()
    {
        foreach (string position in new[] { DollPosition, PersonPosition })
        {
            SetVisible(position, false);
            Bind<FrameImage>(position).ClearPicture();
        }
    }

    private void OnCharaClick(int modelId)
    {
        mCharaClickCount = (mCharaClickCount + 1) % TapsUntilTickled;
        ArchiveUtil.PlayVoice(modelId, mCharaClickCount == 0 ? TickledVoice : AnswerVoice);
    }
}
