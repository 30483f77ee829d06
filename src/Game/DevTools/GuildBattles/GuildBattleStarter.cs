using Vantrel.Battle.Gvg;
using Vantrel.Logo;

namespace Vantrel.DevTools;

/// <summary>Takes the place of the logo, signs in, and enters the club's battle for practice.</summary>
public class GuildBattleStarter : LogoManager
{
    public const int PracticeServerId = 1;

    /// <summary>The scenes with which a game starts into a guild battle.</summary>
    public static SceneTable Scenes() =>
        new()
        {
            [LoadingManager.SceneLogoName] = () =>
            {
                var root = new SceneObject(nameof(GuildBattleStarter)) { Tag = "SceneManager" };
                root.Add<LogoSceneManager>();
                root.Add<GuildBattleStarter>();
            },
        };

    protected override void ShowSplashes() => WaitStartFirstRun();

    protected override void SendOn() => GvgBattleSceneManager.Enter(PracticeServerId);
}
