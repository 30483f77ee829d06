using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// Asks what one visit of the gacha shows and builds the first doll of its stage, usually before the scene is there.
/// </summary>
internal sealed class GachaTopRequest
{
    private bool mIsDropped;

    public GachaTopRequest() => Calls.GetGachaTop.Send(OnAnswer);

    public GachaViewInfoData? Info { get; private set; }

    public void Drop() => mIsDropped = true;

    private void OnAnswer(GachaViewInfoData info)
    {
        if (mIsDropped)
            return;
        Info = info;
        if (info.GachaSetListList is [{ PickUpDollListList: [var first, ..] }, ..])
            GachaResourcesManager.PreloadDoll(first.DollId, GachaResourcesManager.TopDollTag, () => !mIsDropped);
    }
}
