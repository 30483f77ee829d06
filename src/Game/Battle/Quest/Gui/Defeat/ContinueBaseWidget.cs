using Vantrel.Cutscene;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A popup after a defeat, with the player's gems. Giving up plays the end of the game and retires.</summary>
public abstract class ContinueBaseWidget : BattlePopup
{
    private const int MostGemsShown = 999999;

    protected ContinueBaseWidget()
    {
        ConfirmButton = BindAnswer("mcPopupVerify/mcRetireBtn", SystemSound.Confirm, OnConfirmButtonClicked);
        BindAnswer("mcPopupVerify/mcCloseBtn", SystemSound.Cancel, OnCancelButtonClicked);
    }

    public ContinueUtility _Utility { get; set; } = null!;
    public ButtonWidget ConfirmButton { get; }

    /// <summary>True while an answer has been given and the server is still to reply.</summary>
    protected virtual bool IsWaiting => false;

    public virtual void SetStone(int gems) =>
        Bind<NumberWidget>("mcPopupVerify/mcAppleCount").SetNumber(Math.Clamp(gems, 0, MostGemsShown), initialPos: true);

    protected abstract void OnConfirmButtonClicked();

    private void OnCancelButtonClicked()
    {
        if (IsWaiting)
            return;
        TriggerExit();
        RunCutScene();
    }

    private void RunCutScene()
    {
        var curtain = CreateWidget<EndAnimation>(QuestHud.Symbol("mcGameOver"));
        curtain.SetEndCutScene(QuestScenes.GameOver(LocalSide.Player).Play(QuestBattleManager.Instance.Retire));
        curtain.Show();
    }

    /// <summary>The curtain falls. A tap does not wait for the scene behind it.</summary>
    public class EndAnimation : BattlePopup
    {
        private readonly QuestBattleManager mBattle = QuestBattleManager.Instance;
        private Process? mEndCutScene;

        public EndAnimation() => OnTap(SystemSound.Tap, OnMouseClicked);

        public override int Keyframe_OpeningEnd => 38;
        public override int Keyframe_ClosingEnd => 39;

        public void SetEndCutScene(Process scene) => mEndCutScene = scene;

        private void OnMouseClicked()
        {
            mEndCutScene?.Stop();
            ServiceLocator.Require<TimerManager>().RegisterOneTick(mBattle.Retire);
        }
    }
}
