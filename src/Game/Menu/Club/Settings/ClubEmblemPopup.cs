/*
 * Lists the club's emblems by category and lets a member with the right to do so select one. The
 * popup opens once the server has answered, and Show then flattens the categories into one list of
 * titles and emblem rows. A choice goes through ClubChange, and success and refusal both end in
 * fetching the list again. The store's clubEmblemOpenFlag lets the stored emblem id set the mark
 * while the answer names no emblem in use.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The emblems that the club may wear, in rows of three under the name of their kind.</summary>
public class ClubEmblemPopup : ClubPopup
{
    private const int InARow = 3;

    private readonly ListWidget<object> mScrollArea;

    public ClubEmblemPopup()
        : base("MenuClub.swf:mcPopupEmblemSelect", "mcBase")
    {
        mScrollArea = Window.Bind<ListWidget<object>>("mcScrollParent");
        // Titles and emblem rows share one list of objects, so the type of the item decides: a
        // string is drawn as a title, an array by the row below.
        mScrollArea.Rows.Add<FrameImage>(
            "MenuClub.swf:mcPnlEmblemTitle",
            (row, name) => row.SetText("txtTitle", (string)name),
            item => item is string
        );
        mScrollArea.Rows.Add<FrameImage>("MenuClub.swf:mcPnlEmblem04", (row, emblems) => Draw(row, (EmblemInfoData[])emblems));
    }

    public override void OpenPopup() => Calls.GetEmblemViewInfo.Send(ThenOpen<EmblemViewInfoData>(Show));

    private void Show(EmblemViewInfoData answer)
    {
        var categories = answer.EmblemCategoryListList;
        // Another officer may have changed it since the store was filled.
        if (categories.Any(category => category.EmblemListList.Any(emblem => emblem.EquipFlag == 1)))
            Storage.clubEmblemOpenFlag = false;
        // A category of seven emblems becomes its name followed by arrays of 3, 3 and 1.
        mScrollArea.Show(
            categories.SelectMany(category => category.EmblemListList.Chunk(InARow).Prepend<object>(category.CategoryName))
        );
    }

    private void Draw(FrameImage row, EmblemInfoData[] emblems)
    {
        for (int i = 0; i < InARow; i++)
        {
            var slot = row.Bind<ClubEmblemPanelEmblem>($"mcPnlEmblem{i:D2}");
            // The last array of a category may be short: with one emblem, slots 1 and 2 are
            // hidden.
            slot.IsVisible = i < emblems.Length;
            if (slot.IsVisible)
                slot.SetInformation(emblems[i], Choose);
        }
    }

    private void Choose(EmblemInfoData emblem) =>
        new ClubChange
        {
            Question = (emblem.Name, emblem.Description),
            OnDone = OnChosen,
            OnRefused = () => Storage.UpdateStorageData(Reload),
        }.Make(Calls.UpdateEmblemSelect, new() { EmblemId = emblem.EmblemId });

    private void OnChosen()
    {
        Storage.clubEmblemOpenFlag = false; // the store still names the old one
        Bars.Refresh();
        Reload();
    }

    /// <summary>
    /// Does not use ThenOpen, since an answer that comes after the player has closed the popup must
    /// not open it again.
    /// </summary>
    private void Reload() => Calls.GetEmblemViewInfo.Send(InThisScene<EmblemViewInfoData>(Show));
}

/// <summary>One emblem, marked if it is in use.</summary>
public class ClubEmblemPanelEmblem : FrameImage
{
    private const int Size = 120;

    public void SetInformation(EmblemInfoData emblem, Action<EmblemInfoData> choose)
    {
        if (ServiceLocator.Get<MenuClubStorage>() is not { } storage)
            return;
        // While the flag is set, the emblem that the store names is marked even if its EquipFlag
        // is not 1. The first match clears the flag, and later draws go by EquipFlag.
        bool isFirstSeen = storage.clubEmblemOpenFlag && storage.Club.ClubEmblemId == emblem.EmblemId;
        if (isFirstSeen)
            storage.clubEmblemOpenFlag = false;
        SetVisible("mcEmblemEx", emblem.EquipFlag == 1 || isFirstSeen);
        SetText("mcEmblemName/txtEmblem", emblem.Name);
        Bind<FrameImage>("mcEmblemPosition").ShowEmblem(emblem.EmblemId, Size);
        MouseEnabled = ClubPositionUtil.CanChangeEmblem(storage.Position);
        // Assigned rather than added, so a slot that is filled again does not also choose its
        // former emblem.
        OnMouseClickCallback = _ => choose(emblem);
        SetSoundEffect(SystemSound.Open);
    }
}
