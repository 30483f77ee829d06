using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>What the team screens share: the player's teams and things as the server sent them, and the team in hand.</summary>
public class EditStorage(EditType editType) : IService
{
    private readonly Dictionary<int, bool> dicFilmLockInfo = [];

    public EditType editType { get; } = editType;
    public SaveDeckDataModel temporarySaveData { get; } = new(editType);

    public List<EditDollListData> dollList { get; private set; } = [];
    public List<EditAvatarListData> avatarList { get; private set; } = [];
    public List<EnhanceFilmInfo> filmList { get; private set; } = [];
    public Dictionary<int, EditDollListData> userDollIdDictionary { get; private set; } = [];
    public Dictionary<int, EditAvatarListData> userAvatarIdDictionary { get; private set; } = [];
    public Dictionary<int, EnhanceFilmInfo> userFilmIdDictionary { get; private set; } = [];

    /// <summary>The team in hand has changes that are not saved.</summary>
    public bool isEditing { get; private set; }
    /// <summary>The team in hand may be saved.</summary>
    public bool isDecisionDeck { get; set; }

    /// <summary>Draws the doll panels of the current screen again.</summary>
    public Action? SetDollAction { get; set; }
    public TextField? TotalDeckField { get; set; }
    public FrameImage? TotalDeckRank { get; set; }

    public EditTeamData? getData
    {
        get;
        set
        {
            field = value;
            UpdateStorageData();
        }
    }

    // By the slots of the team in hand; none where a slot holds nothing of the player's.
    public List<EditDollListData?> DeckDolls => [.. temporarySaveData.DollList.Select(userDollIdDictionary.GetValueOrDefault)];
    public List<EditAvatarListData?> DeckAvatars => [.. temporarySaveData.AvatarList.Select(userAvatarIdDictionary.GetValueOrDefault)];
    public List<EnhanceFilmInfo?> DeckFilms => [.. temporarySaveData.FilmList.Select(userFilmIdDictionary.GetValueOrDefault)];

    public void UpdateStorageData()
    {
        if (getData == null) return;
        dollList = [.. getData.DollListList];
        avatarList = [.. getData.AvatarListList];
        filmList = [.. getData.FilmListList];
        userDollIdDictionary = dollList.ToDictionary(doll => doll.UserDollId);
        userAvatarIdDictionary = avatarList.ToDictionary(avatar => avatar.UserAvatarId);
        userFilmIdDictionary = filmList.ToDictionary(film => film.UserFilmId);
        foreach (var film in filmList) SetFilmLockInfo(film.UserFilmId, film.IsLocked == 1);
    }

    /// <summary>Takes one of the server's teams in hand and shows it.</summary>
    public void LoadDeck(int index)
    {
        temporarySaveData.Load(getData!.GetTeamList(index));
        SetDollAction?.Invoke();
        UpdateTotalStatusData();
    }

    public int GetCalcTotalStatus(int supportAtk, int supportDef, int supportHp) =>
        EditUtil.CalcDeckStatus(DeckDolls, DeckAvatars, DeckFilms, supportAtk, supportDef, supportHp);

    public void UpdateTotalStatusData()
    {
        if (TotalDeckField == null) return;
        int total = GetCalcTotalStatus(0, 0, 0);
        TotalDeckField.Text = $"{total}";
        TotalDeckRank?.CurrentFrame = EditUtil.CalcDeckRankConvertFrameNum(total);
    }

    public void SetEditFlag(bool flag) => isEditing = flag;

    /// <summary>True if the player is asked about unsaved changes; the action then runs on a yes.</summary>
    public virtual bool CheckEditFix(Action decisionAction)
    {
        if (isDecisionDeck && !isEditing) return false;
        Messages.Ask("確認", "編集内容が確定していません\n内容を破棄して移動しますか？", () =>
        {
            decisionAction();
            isEditing = false;
        });
        return true;
    }

    public void SetFilmLockInfo(int filmId, bool isLock) => dicFilmLockInfo[filmId] = isLock;

    public bool FilmIsLock(int filmId) => dicFilmLockInfo.GetValueOrDefault(filmId);
}
