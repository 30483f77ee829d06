using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Clubs that the player can join at once, and below them the way to found one.</summary>
public class HeaderClubPopupScroll : ListWidget<object>
{
    private static readonly object sFounding = new();

    public HeaderClubPopupScroll()
    {
        Rows.Add(() => new HeaderClubPopupCreateItem(), (_, _) => { }, item => item == sFounding);
        Rows.Add(() => new HeaderClubPopupItem(), (row, club) => row.SetInformation((ClubInfoData)club));
    }

    public void OnListChanged(RecommendClubViewInfoData clubs) => Show([.. clubs.ClubInfoListList, sFounding]);
}

/// <summary>The row that founds a club.</summary>
public class HeaderClubPopupCreateItem : FrameImage
{
    public HeaderClubPopupCreateItem()
        : base("Header.swf:mcCreateClubPanel")
    {
        SetText("txtComment", "クラブを作成しましょう");
        BindButton("mcCreateClubBtn", new HeaderClubPopupInput().OpenPopup);
    }
}
