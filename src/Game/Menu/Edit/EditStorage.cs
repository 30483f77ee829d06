using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>What the team screens share: the player's teams and things as the server sent them, and the team in hand.</summary>
public class EditStorage(EditType editType) : IService
{
    private readonly Dictionary<int, bool> mFilmLockInfo = [];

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
    public bool isDecisionDeck =>
        editType switch
        {
            EditType.Quest => HasDoll && temporarySaveData.DollList.Count(id => id == EditConst.HELPER_ID) == 1,
            EditType.Support => temporarySaveData.DollList[0] != EditConst.BLANK_ID,
            _ => HasDoll,
        };

    /// <summary>Draws the doll panels of the current screen again.</summary>
    public Action? SetDollAction { get; set; }
    public Action? SetAvatarAction { get; set; }
    public Action? SetFilmAction { get; set; }

    /// <summary>
    /// Has the current screen save the team. Given an action, the screen runs it in place of showing the answer.
    /// </summary>
    public Action<Action?>? actionRequestForFixDeck { get; set; }
    public Action? actionDecision { get; set; }

    public TextField? TotalDeckField { get; set; }
    public FrameImage? TotalDeckRank { get; set; }

    public DollListPopup dollListPopup => field ??= new(this);
    public AvatarListPopup AvatarListPopup => field ??= new(this);
    public FilmListPopup FilmListPopup => field ??= new(this);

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
    public List<EditAvatarListData?> DeckAvatars =>
        [.. temporarySaveData.AvatarList.Select(userAvatarIdDictionary.GetValueOrDefault)];
    public List<EnhanceFilmInfo?> DeckFilms => [.. temporarySaveData.FilmList.Select(userFilmIdDictionary.GetValueOrDefault)];

    private bool HasDoll => temporarySaveData.DollList.Exists(id => id > 0);

    public void UpdateStorageData()
    {
        if (getData == null)
            return;
        dollList = [.. getData.DollListList.DistinctBy(doll => doll.UserDollId)];
        avatarList = [.. getData.AvatarListList.DistinctBy(avatar => avatar.UserAvatarId)];
        filmList = [.. getData.FilmListList.DistinctBy(film => film.UserFilmId)];
        userDollIdDictionary = dollList.ToDictionary(doll => doll.UserDollId);
        userAvatarIdDictionary = avatarList.ToDictionary(avatar => avatar.UserAvatarId);
        userFilmIdDictionary = filmList.ToDictionary(film => film.UserFilmId);
        foreach (var film in filmList)
            SetFilmLockInfo(film.UserFilmId, film.IsLocked == 1);
    }

    /// <summary>
    /// Takes one of the server's teams in hand and shows it, once they have come. A slot is empty where the answer lacks it or
    /// its thing.
    /// </summary>
    public void LoadDeck(int index)
    {
        if (getData == null)
            return;
        var deck = temporarySaveData;
        var team = getData.TeamListList.ElementAtOrDefault(index);
        deck.TeamId = team?.TeamId ?? 0;
        Copy(team?.UserDollIdListList, deck.DollList, id => id == EditConst.HELPER_ID || userDollIdDictionary.ContainsKey(id));
        Copy(team?.UserFilmIdListList, deck.FilmList, id => id == EditConst.LOCKED_CODE || userFilmIdDictionary.ContainsKey(id));
        if (editType != EditType.Support)
            Copy(team?.EquipAvatarIdListList, deck.AvatarList, userAvatarIdDictionary.ContainsKey);
        for (int slot = 0; slot < deck.DollList.Count; slot++)
            if (deck.DollList[slot] <= 0)
                deck.ClearFilms(slot);
        isEditing = false;
        Redraw();
    }

    /// <summary>Changes the team in hand, and lets all that shows it follow.</summary>
    public void Edit(Action change)
    {
        change();
        isEditing = true;
        Redraw();
    }

    public void Redraw()
    {
        SetFilmAction?.Invoke();
        SetAvatarAction?.Invoke();
        SetDollAction?.Invoke();
        UpdateTotalStatusData();
    }

    public int GetCalcTotalStatus(int supportAtk, int supportDef, int supportHp) =>
        EditUtil.CalcDeckStatus(DeckDolls, DeckAvatars, DeckFilms, supportAtk, supportDef, supportHp);

    public void UpdateTotalStatusData()
    {
        if (TotalDeckField == null)
            return;
        int total = GetCalcTotalStatus(0, 0, 0);
        TotalDeckField.Text = $"{total}";
        TotalDeckRank?.CurrentFrame = EditUtil.CalcDeckRankConvertFrameNum(total);
    }

    /// <summary>Runs what drops the team in hand, unless the player would rather keep his changes.</summary>
    public void LeaveDeck(Action leave)
    {
        if (!CheckEditFix(leave))
            leave();
    }

    /// <summary>True if the player is asked about unsaved changes; the action then runs on a yes.</summary>
    public bool CheckEditFix(Action decisionAction)
    {
        if (isDecisionDeck && !isEditing)
            return false;
        Messages.Ask(
            "確認",
            "編集内容が確定していません\n内容を破棄して移動しますか？",
            () =>
            {
                decisionAction();
                isEditing = false;
            }
        );
        return true;
    }

    /// <summary>Saves the team on the way to something else.</summary>
    public void OnAlertAction() => actionRequestForFixDeck?.Invoke(actionDecision);

    public void SetFilmLockInfo(int filmId, bool isLock) => mFilmLockInfo[filmId] = isLock;

    public bool FilmIsLock(int filmId) => mFilmLockInfo.GetValueOrDefault(filmId);

    private static void Copy(IEnumerable<int>? ids, List<int> slots, Predicate<int> isKnown)
    {
        for (int i = 0; i < slots.Count; i++)
            slots[i] = ids?.ElementAtOrDefault(i) is { } id && isKnown(id) ? id : EditConst.BLANK_ID;
    }
}
