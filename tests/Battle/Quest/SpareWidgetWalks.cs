/*
 * Puts quest widgets on a real battle's overlay by hand, taps them and checks what the battle does
 * in answer. InBattle starts a quest with the symbols of Clips and waits for the player's turn;
 * Show then makes a widget from one symbol and hangs it on the overlay. The walks lean on the
 * names in Clips, because taps and bindings find children by name. Within a walk the steps build
 * on each other, so their order matters. The wave effect is tried without a quest, on a scene
 * object of its own.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Battle.Quest.Gui;
using Vantrel.Gui;
using static Vantrel.Tests.Battle.Hand;

namespace Vantrel.Tests.Battle;

/// <summary>The widgets that the quest's screen does not show, on small clips over a real battle.</summary>
public class SpareWidgetWalks
{
    /// <summary>
    /// A range in braces stands for numbered children: mcEnemyMark{0..3} gives mcEnemyMark0 to
    /// mcEnemyMark3, which the tests bind and tap by those names. Renaming a child here breaks the
    /// lookups.
    /// </summary>
    private const string Clips = """
        sym mcSmashes frames=14
          mcDrivePosition{0..5} smash 10,200 dx=100
        sym smash size=90x90
          mcIcon clip 0,0 wxh states=3 bounds
            mcDriveBtnPosition slot w/2,h/2 0x0 scale=.5
        sym mcBursts frames=15
          mcPanel clip 10,300 620x90
            mcButton{0..5} btn 0,0 90x90 dx=100
        sym mcButtons
          mcSkillBtn btn 10,200
          mcBurstlBtn btn 10,300
          Btneffect00 glint 300,200
        sym mcMarks
          mcEnemyMark{0..3} stars 10,200 dy=40
        sym mcLamp : stars
        sym mcMain frames=12
          mcWaveCountNow digit 0,0
          mcWaveCountTotal digit 30,0
        """;

    [Fact]
    public void TheTargetListTheButtonsAndTheBurstsGiveTheirCommands()
    {
        using var player = InBattle(Proving.TrainingGround);
        var footer = Overlay._PanelBase;
        var doll = Fight.Dolls[0];
        // Doll and skill are handed to the footer before the target panel opens, since the panel
        // is reached here by code and not by the taps that would choose them.
        footer.SetActiveDoll(doll);
        footer.SetActiveSkill(doll.GetComponent<SkillComponent>().GetSkill(0)!, 0);
        footer.SetActiveItem(PanelBaseWidget.EPanelType.TargetSelection);
        player.Picture("targets");
        player.Escape();
        player.Tap("mcSkillSelectPnl/mcDriveSetPosition03");
        player.AwaitTurn();
        // A recast that is no longer zero proves that the skill at index 0 was really used, not
        // just picked.
        Assert.NotEqual(0, doll.GetComponent<SkillComponent>().GetRecastList()[0]);

        var button = Show<SmashButtonPanelWidget>("mcButtons");
        button.Initialize(footer, Overlay._ButtonPanelWidget!);
        player.Tap("mcBurstlBtn");
        player.Tap("もどる");
        // Between the two taps on the same position the burst button has to refuse a tap.
        player.Tap("mcDrivePosition1");
        player.CannotTap("mcBurstlBtn");
        player.Tap("mcDrivePosition1");
        button.RemoveFromParent();

        // Bursts need full points, so they are filled before the panel enters. Button 1 belongs to
        // doll 1, whose burst is spent afterwards.
        Fight.Debug_DoMaxBurstPoint();
        Show<BurstPanelWidget>("mcBursts").TriggerEnter();
        player.Tap("mcButton1");
        Assert.False(Fight.Dolls[1].GetComponent<BurstComponent>().CanUseBurst);
    }

    [Fact]
    public void SmashesMarksAndTheLampFollowTheBattle()
    {
        using var player = InBattle(Proving.SampleFight);
        var smashes = Show<Smashes>("mcSmashes");
        smashes.TriggerEnter();
        Assert.DoesNotContain(smashes.mSmashIconList, icon => icon.IsVisible);
        // Just this doll gets full points, so the icon at position 1 can be tapped. A first tap
        // selects and a second one takes the selection back, which leaves a count of 0.
        Fight.Dolls[1].GetComponent<BurstPointComponent>().Debug_SetBurstPointToMax();
        player.Tap("mcSmashes/mcDrivePosition1");
        Assert.Equal(6, LocalSide.Drives._SelectedItem[0].Index);
        player.Tap("mcSmashes/mcDrivePosition1");
        Assert.Equal(0, LocalSide.Drives.GetSelectedItemCount());
        smashes.RemoveFromParent();

        var marks = Show<EnemyMarkListWidget>("mcMarks");
        var lamp = Show<PhaseLampWidget>("mcLamp");
        // The mark starts as a bare widget so that its parent can be followed: aiming at enemy 2
        // moves it under mcEnemyMark2.
        marks.TargetMark = new EmptyWidget();
        player.Aim(Fight.Enemies[2]);
        Assert.Equal("mcEnemyMark2", marks.TargetMark.Parent!.Name);
        // The first doll is red; the slimes are blue, green and red.
        Assert.Equal([2, 1, 0, 4], Enumerable.Range(0, 4).Select(i => marks.Bind<FrameImage>($"mcEnemyMark{i}").CurrentFrame));
        player.Attack();
        player.WaitsUntil(() => !PhaseProvider_Quest.Instance.IsPlayerPhase);
        // Frames count from 0, so the last one is TotalFrames - 1.
        Assert.Equal(lamp.TotalFrames - 1, lamp.CurrentFrame);
    }

    [Fact]
    public void AnEffectShowsTheWaveAndEndsItsObject()
    {
        using var player = Player.Before(() => new EmptyWidget(), Clips);
        // The count is stored before the effect exists, and the 2 is expected as the first text.
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.WaveCountEffectCount, 2);
        var carrier = new SceneObject("Effect");
        carrier.Add<GuiEffect>().SwfName = "Test";
        carrier.Add<GuiEffect_WaveCount>();
        player.Idles(0.1f);
        Assert.Equal(["2", "9"], new Sight().Texts.Select(text => text.Text));
        // Nothing in the test destroys the carrier, so its end has to come from the effect, and
        // the digits must go with it.
        player.WaitsUntil(() => !carrier.Exists());
        player.SeesNo("mcWaveCountNow");
    }

    private static Player InBattle(int quest)
    {
        var player = Player.InQuest(quest, clips: Clips);
        player.AwaitTurn();
        return player;
    }

    private static T Show<T>(string symbol)
        where T : Widget, new()
    {
        var widget = Widget.CreateWidget<T>($"Test.swf:{symbol}");
        Overlay.AddChild(widget);
        return widget;
    }

    private sealed class Smashes : SmashPanelWidgetBase;
}
