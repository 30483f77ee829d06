using Vantrel.Records;

namespace Vantrel.Server;

/// <summary>Chat: the stamps that a player may send.</summary>
internal sealed class ChatCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetUnlockStampSetList, _ => new Downlink_Chat_UnlockStampSetListGenerator
        {
            Id = [],
            MasterData = new ChatMasterDataGenerator { StampData = [], FixedPhraseData = [] },
        });
    }
}
