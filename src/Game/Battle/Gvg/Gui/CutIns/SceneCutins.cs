using GameEngine.SharedData;
using Vantrel.Gui;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>A cut-in that a cut scene makes as an object. It plays once, and takes its object with it.</summary>
public abstract class GvgSceneCutin : Component
{
    private FrameImage? mCutin;

    /// <summary>The library, without its extension.</summary>
    [Authored]
    public string SwfName { get; set; } = "";

    [Authored]
    public string LinkageName { get; set; } = "";

    protected static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    protected virtual Widget Layer => GuiLayers.Root;

    protected override void Start()
    {
        var cutin = new AnimationWidget($"{SwfName}.swf:{LinkageName}") { MouseChildrenEnabled = false };
        mCutin = cutin;
        Layer.AddChild(cutin);
        var animation = Fill(cutin);
        animation.OnAnimationFinishedCallback += _ => ResourceManager.Instance.DestroyGameObject(Object);
        animation.PlayAnimation(0, FrameImage.LastFrame);
    }

    protected override void OnDisable()
    {
        mCutin?.Parent?.RemoveChild(mCutin, isDestroy: true);
        mCutin = null;
    }

    /// <returns>What is to be played.</returns>
    protected virtual AnimationWidget Fill(AnimationWidget cutin) => cutin;
}

/// <summary>The battle begins.</summary>
public sealed class GvgReadyGo : GvgSceneCutin
{
    protected override void Start()
    {
        base.Start();
        GvgBattleManager.Instance?.PlayLiveVoice(EGvgLiveVoiceName.GvgBegin);
    }
}

/// <summary>The battle is over.</summary>
public sealed class GvgGameSet : GvgSceneCutin
{
    protected override Widget Layer => GuiLayers.Root_Untouchable3d;

    protected override void Start()
    {
        base.Start();
        GvgBattleManager.Instance?.PlayLiveVoice(EGvgLiveVoiceName.GvgEnd);
    }
}

/// <summary>The own club has won or lost, with so many points.</summary>
public sealed class GvgWinLose : GvgSceneCutin
{
    protected override AnimationWidget Fill(AnimationWidget cutin)
    {
        var result = Stores.StageData;
        cutin.Bind<FrameImage>("mcTeamRogoBlue").ShowIcon(BattlePictures.Emblem(Match.OwnTeam.LogoId));
        cutin.SetText("mcTeamNameAlly/Txt", result.Get(SharedDataKey.GvgMyTeamName, "MyTeam"));
        cutin.SetNumber("mcGVGPt", result.Get(SharedDataKey.GvgScorePoint, 9999999));
        cutin.SetVisible($"mcResultTittle/mcResult{(result.Get(SharedDataKey.GvgBattleWin, true) ? 0 : 1)}", false);
        return cutin;
    }
}

/// <summary>The best player of the battle.</summary>
public sealed class GvgMVP : GvgSceneCutin
{
    protected override AnimationWidget Fill(AnimationWidget cutin)
    {
        var praise = cutin.Bind<AnimationWidget>("mcGameEnd");
        praise.SetText("mcLayer/mcMVPuserNameText/Txt", Stores.RuntimeData.Get(SharedDataKey.PlayerName, "PlayerName"));
        praise.SetNumber("mcLayer/mcPointsAll", Stores.RuntimeData.Get(SharedDataKey.GvgPersonalScore, 999999));
        return praise;
    }
}

/// <summary>The player has the ball. In a core attack every attack is a shot, and nothing is made of it.</summary>
public sealed class GvgChanceBallEffect : GvgSceneCutin
{
    public GvgChanceBallEffect() => LinkageName = "mcCutinChance";

    protected override void Start()
    {
        if (BattleManager.Instance?.CurrentStateType == BattleManager.EStateType.CoreAttack)
            ResourceManager.Instance.DestroyGameObject(Object);
        else
            base.Start();
    }
}
