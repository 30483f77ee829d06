using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Takes a character's part of the server's updates, and ignores what is older than what it has.</summary>
public abstract class NetworkCharacterComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private float mLastUpdateTime;

    public static BattleCharacterComponent Null(BattleCharacter character) => new NetworkCharacterComponent_Null(character);

    public abstract void InitializeDynamicData(float time, DynamicBattleCharacterData data);

    public void UpdateDynamicData(float time, DynamicBattleCharacterData data)
    {
        if (time <= mLastUpdateTime)
            return;
        UpdateDynamicDataInternal(time, data);
        mLastUpdateTime = time;
    }

    protected abstract void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data);

    private sealed class NetworkCharacterComponent_Null(BattleCharacter character) : NetworkCharacterComponent(character)
    {
        public override bool IsNull => true;

        public override void InitializeDynamicData(float time, DynamicBattleCharacterData data) { }

        protected override void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data) { }
    }
}
