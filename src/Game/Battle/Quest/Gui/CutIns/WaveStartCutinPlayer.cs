/*
 * Keeps two banners for a game and shows the one that suits the wave. Initlize builds them, Play
 * fills one, lays it on the cut-in layer and starts it, and Dispose destroys both. A banner that
 * has run out takes itself off the layer and then calls OnCutinFinishedCallback. Both kinds share
 * the pacing of CutinWidget, which ties the clip to the clock instead of to the battle's speed.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Runtime.Clips;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>The banner of a wave: its number and its enemies, or the name of a special one.</summary>
public static class WaveStartCutinPlayer
{
    private static readonly PerGame<(NormalCutinWidget Normal, SpecialCutinWidget Special)?> sBanners = new();
    private static readonly PerGame<Action?> sOnCutinFinished = new();

    /// <summary>
    /// Looked up when a banner ends, not when it starts, so a callback set while one is running
    /// still counts.
    /// </summary>
    public static Action? OnCutinFinishedCallback
    {
        get => sOnCutinFinished.Value;
        set => sOnCutinFinished.Value = value;
    }

    public static void Initlize() =>
        sBanners.Value = (Create<NormalCutinWidget>("mcWaveCounts"), Create<SpecialCutinWidget>("mcWaveCountsBoss"));

    /// <summary>Does nothing in a battle without a screen.</summary>
    public static void Play()
    {
        // Null before Initlize and after Dispose; the finished callback is then not called either.
        if (sBanners.Value is not var (normal, special))
            return;
        CutinWidget banner = normal;
        // A rare enemy counts as special too, but its wave keeps the normal banner with the number
        // and the row.
        if (
            QuestBattleManager.Instance.HasSpecialEnemy(out var enemy)
            && enemy.EnemyType != QuestBattleManager.EEnemyType.RareEnemy
        )
        {
            special.SetReference(enemy.Name, BattleCharacter.EthnicTypeName[enemy.EthnicType]);
            banner = special;
        }
        else
        {
            var store = ServiceLocator.Require<SharedDataManager>().RuntimeData;
            normal.SetReference(
                store.Get(SharedDataKey.WaveCountEffectCount, 0),
                store.Get(SharedDataKey.WaveCountEffectMax, 0),
                LocalSide.Opponents
            );
        }
        ServiceLocator.Require<GuiManager>().Root_CutIn.AddChild(banner);
        banner.Play();
    }

    public static void Dispose()
    {
        if (sBanners.Value is not var (normal, special))
            return;
        // Emptied before the widgets are destroyed, so that a later Play or a second Dispose finds
        // nothing and returns.
        sBanners.Value = null;
        foreach (var banner in (Widget[])[normal, special])
        {
            banner.RemoveFromParent();
            banner.DestroySelf();
        }
    }

    private static T Create<T>(string symbol)
        where T : CutinWidget, new()
    {
        var banner = Widget.CreateWidget<T>(BattleGui.EffectSymbol(symbol));
        // The banner is taken off the layer but not destroyed, since the next wave uses it again.
        // This comes before the callback, which therefore finds the layer free of it.
        banner.OnAnimationFinishedCallback += _ =>
        {
            banner.RemoveFromParent();
            OnCutinFinishedCallback?.Invoke();
        };
        return banner;
    }

    /// <summary>Lasts as long as its scene, also where the battle is faster than what else lies on the screen.</summary>
    public abstract class CutinWidget : AnimationWidget
    {
        private float mBegan;

        /// <summary>
        /// The speed is the number of frames the clip lags behind the clock: at frame 10, when the
        /// clock has reached 13, it is 3, and when both agree it is 0.
        /// </summary>
        protected CutinWidget() => Clip.AddListener(ClipEvent.EnterFrame, _ => PlaySpeed = FrameOfScene - CurrentFrame);

        private int FrameOfScene => (int)((App.Clock.Time - mBegan) * GuiManager.DefaultFps);

        public void Play()
        {
            mBegan = App.Clock.Time;
            PlayAnimation(0, LastFrame);
        }
    }

    /// <summary>The number of the wave above a row of its enemies.</summary>
    public class NormalCutinWidget : CutinWidget
    {
        private readonly FrameImage mRow;
        private readonly List<FrameImage> mCharacterList;
        private readonly Vector2 mPlaceOfFullRow;

        public NormalCutinWidget()
        {
            mRow = Bind<FrameImage>("mcPanel");
            // Kept from before the first shift; SetReference starts from it, or the shifts of
            // successive waves would add up.
            mPlaceOfFullRow = mRow.Position;
            mCharacterList = mRow.LoadWidgetListByName<FrameImage>("mcEnemyDetail0");
        }

        public void SetReference(int currentCount, int totalCount, List<BattleCharacter> enemies)
        {
            SetNumber("mcWaveCountNow", currentCount);
            SetNumber("mcWaveCountTotal", totalCount);
            foreach (var (i, slot) in mCharacterList.Index())
                slot.IsVisible = i < enemies.Count;
            // Zip ends with the shorter list, so enemies beyond the last slot are left out and
            // spare slots keep their old content, hidden.
            foreach (var (slot, enemy) in mCharacterList.Zip(enemies))
            {
                slot.SetText("txtName", enemy.Name);
                slot.Bind<FrameImage>("mcIconPosition").ShowIcon(BattlePictures.Drive(enemy));
            }
            // Without enemies no slot is visible; the last one then stands in and the shift below
            // becomes 0.
            var lastUsed = mCharacterList.FindLast(slot => slot.IsVisible) ?? mCharacterList[^1];
            // Half the width of the unused slots centres the used ones: with slots at X 0, 100,
            // 200 and 300 and two enemies, the row moves (300 - 100) / 2 = 100.
            mRow.Position = mPlaceOfFullRow + new Vector2((mCharacterList[^1].Position.X - lastUsed.Position.X) / 2, 0);
        }
    }

    /// <summary>The name and the kind of a boss or the like.</summary>
    public class SpecialCutinWidget : CutinWidget
    {
        public void SetReference(string name, string type)
        {
            SetText("mcBossNamePnl/mcBossStartName/txtBossName", name);
            SetText("mcDetailWin/mcBossType/txtType", type);
        }
    }
}
