/*
 * Opens a popup with the quest's missions, and from there a second one that asks before the battle
 * is given up. The button owns the menu popup, which owns the question, and each owner discards
 * its own when it is destroyed. The battle's events steer the button: the battle loop enables it,
 * while a win, a defeat or the end of the last wave disables it and closes both popups.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Opens the menu with the quest's missions and the way to retire, for as long as the battle is undecided.</summary>
public class MenuButtonWidget : ButtonWidget
{
    private readonly MenuPopupWidget mPopup;

    public MenuButtonWidget()
    {
        mPopup = CreateWidget<MenuPopupWidget>(QuestHud.Symbol("mcPopupMenu01"));
        OnButtonClickedCallback += _ => OpenMenu();
        Battle.OnEndWaveCallback += OnWaveEnd;
        Battle.OnStateTypeChangedCallback += OnStateChanged;
    }

    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    /// <summary>
    /// QuestMenuWidget calls this without a click, so the enabled state has to be tested here as
    /// well.
    /// </summary>
    public void OpenMenu()
    {
        if (IsButtonEnabled && !Battle.IsRetired)
            mPopup.Show();
    }

    /// <summary>With the question that may lie over it.</summary>
    public void CloseMenu() => mPopup.CloseInternal();

    protected override void OnDestroy()
    {
        Battle?.OnStateTypeChangedCallback -= OnStateChanged;
        mPopup.Discard();
    }

    // The last wave is won some time before the battle says so.
    private void OnWaveEnd() => CloseMenu(isDecided: Battle.IsLastWave);

    /// <summary>
    /// Other states leave the button as it is. Once the last wave has ended, it stays disabled
    /// unless the state turns to BattleLoop again.
    /// </summary>
    private void OnStateChanged(EStateType state)
    {
        if (state is EStateType.BattleFailed or EStateType.BattleClear)
            CloseMenu(isDecided: true);
        else if (state == EStateType.BattleLoop)
            IsButtonEnabled = true;
    }

    /// <summary>
    /// Closes the popups in either case; only the button depends on the flag. After wave 1 of 3 the
    /// flag is false, so an open menu goes away but can be opened again at once.
    /// </summary>
    private void CloseMenu(bool isDecided)
    {
        IsButtonEnabled = !isDecided;
        mPopup.CloseInternal();
    }

    /// <summary>The quest's title and its missions, with a mark for those that were met before.</summary>
    public class MenuPopupWidget : BattlePopup
    {
        private readonly RetirePopupWidget mRetirePopup;
        private readonly List<TextField> mMissionFieldUnuse;

        public MenuPopupWidget()
        {
            mRetirePopup = CreateWidget<RetirePopupWidget>(QuestHud.Symbol("mcPopupVerify01"));
            BindAnswer("mcPopupMenu/mcRetireBtn", SystemSound.Confirm, OnRetireClicked);
            BindAnswer("mcPopupMenu/mcCloseBtn", SystemSound.Cancel, TriggerExit);
            SetText("mcPopupMenu/mcWinTitle04/txtQuestTitle", Battle.Title);
            var menu = Bind<FrameImage>("mcPopupMenu");
            mMissionFieldUnuse = menu.LoadWidgetListByName<TextField>("txtMission1");
            // Only the txtMission0 fields are filled below, so this second set is hidden.
            mMissionFieldUnuse.ForEach(field => field.IsVisible = false);
            // Goes by the text fields, not by the missions. With three fields and two missions,
            // the third field gets null and is hidden together with mcMissionMark02; a mission
            // without a field is not shown.
            foreach (var (i, field) in menu.LoadWidgetListByName<TextField>("txtMission0").Index())
                ShowMission(
                    Battle.MissionManager.MissionDataList.ElementAtOrDefault(i),
                    field,
                    Bind<FrameImage>($"mcPopupMenu/mcMissionMark0{i}")
                );
        }

        /// <summary>
        /// The menu leaves before the question comes up, so either may be the one on show; both are
        /// told to exit without asking which.
        /// </summary>
        public void CloseInternal()
        {
            TriggerExit();
            mRetirePopup.TriggerExit();
        }

        protected override void OnDestroy() => mRetirePopup.Discard();

        protected override void OnBackKey() => TriggerExit();

        /// <summary>
        /// Runs only while the popup is being built, so the mark shows the status the mission had
        /// then and does not follow its progress in this battle.
        /// </summary>
        private static void ShowMission(QuestMissionData? mission, TextField field, FrameImage mark)
        {
            field.IsVisible = mission != null;
            mark.IsVisible = mission != null;
            if (mission == null)
                return;
            field.Text = QuestMissionManager.GenerateMissionText(mission.Id, mission.ParamList);
            mark.CurrentFrame = mission.Status == MissionConst.MISSION_STATE_CLEARED ? 1 : 0;
        }

        private void OnRetireClicked()
        {
            TriggerExit();
            mRetirePopup.Show();
        }

        /// <summary>Asks once more.</summary>
        public class RetirePopupWidget : BattlePopup
        {
            public RetirePopupWidget()
            {
                BindAnswer("mcPopupVerify/mcRetireBtn", SystemSound.Confirm, OnRetireClicked);
                BindAnswer("mcPopupVerify/mcCloseBtn", SystemSound.Cancel, TriggerExit);
            }

            protected override void OnBackKey() => TriggerExit();

            /// <summary>
            /// Reached only from the question's own button; the menu's retire button merely leads
            /// to the question.
            /// </summary>
            private void OnRetireClicked()
            {
                TriggerExit();
                Battle.Retire();
            }
        }
    }
}
