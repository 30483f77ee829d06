using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

public partial class GvgBattleManager
{
    /// <summary>The tutorial has ended, and nothing of its battle goes on.</summary>
    public class State_Tutorial : State, IStateGvg
    {
        public override void OnEnter(BattleManager manager) => Disconnect();

        public void UpdateNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData) { }
    }
}
