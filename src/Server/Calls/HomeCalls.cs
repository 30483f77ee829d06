using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>The home screen: which features the player knows.</summary>
internal sealed class HomeCalls : ICalls
{
    public void Register(Api api) => api.On(Calls.GetMyPageInfo, account => new MyPageInfoGenerator
    {
        UserAccount = account.Id,
        OpenContentsInfo = account.Get<Player>().OpenContents(),
        QuestBoostList = [],
    });
}
