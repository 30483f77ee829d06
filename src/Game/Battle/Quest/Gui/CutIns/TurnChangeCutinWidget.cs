/*
 * Fills in and plays the banner of a coming turn, then hides itself and tells its caller. Play
 * calls Refresh first, so the numbers are those of the moment it starts. The counters of a skill
 * come in two sets: S shows the recast as it stands, L what is left after this turn's step.
 */
using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Announces a turn and shows the party, whose skills count down to what they will be in it.</summary>
public class TurnChangeCutinWidget : AnimationWidget
{
    private readonly List<DollTile> mTiles;

    public TurnChangeCutinWidget()
    {
        mTiles = Bind<FrameImage>("mcPopup").LoadWidgetListByName<DollTile>("mcPinoPnl0", 1);
        IsVisible = false;
    }

    public void Play(Action onFinished)
    {
        Refresh();
        IsVisible = true;
        // Assigned, not added, so a run that ends calls the onFinished of its own Play and not
        // those of earlier turns.
        OnAnimationFinishedCallback = _ =>
        {
            IsVisible = false;
            onFinished();
        };
        PlayAnimation(0, LastFrame);
    }

    public void Refresh()
    {
        Bind<NumberWidget>("mcTurn").SetNumber(QuestBattleManager.Instance.Turn + 1, initialPos: true);
        Bind<PlayerTile>("mcPopupAvater").Refresh();
        foreach (var (i, tile) in mTiles.Index())
        {
            var doll = LocalSide.Dolls.ElementAtOrDefault(i);
            tile.Show(doll, showsRecast: false);
            // A quick doll counts down by 2: a recast of 3 shows 3 in S and 1 in L, where another
            // doll would show 2.
            int step = doll?.GetComponent<QuestStatusComponent>().IsSkillQuick == true ? 2 : 1;
            for (int slot = 0; slot < tile.SlotCount; slot++)
            {
                int recast = doll != null && tile.IsVisible ? SkillSlot.Of(doll, slot).Recast : 0;
                ShowCount($"mcCounts_S{i}{slot}", recast);
                ShowCount($"mcCounts_L{i}{slot}", recast - step);
            }
        }
    }

    /// <summary>
    /// Frames stand for turns, and the last frame for nothing left; a recast of 1 less a step of 2
    /// gives -1 and lands there too.
    /// </summary>
    private void ShowCount(string path, int turns) => SetFrame(path, turns > 0 ? turns : LastFrame);
}
