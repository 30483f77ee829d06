/*
 * Checks what is decided around the title: which scene a stored tutorial progress leads to, which
 * accounts are dropped for their app version, and how often a guild battle is reported. The tests
 * share the running NetGame of their instance and reach its stores through ServiceLocator. They
 * prepare the state, call one entry point directly, and then read the stores or the
 * LoadingManager.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Account;
using Vantrel.Battle.Gvg;
using Vantrel.Logo;
using Vantrel.Tests.Net;
using Vantrel.Title;

namespace Vantrel.Tests.Startup;

public sealed class TitleRouteTests : IDisposable
{
    private readonly NetGame mGame = new("ready");

    public void Dispose() => mGame.Dispose();

    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>
    /// The third value is the progress left after routing, which may differ from the stored one:
    /// 1020 falls back to 1010, 1060 moves on to 1070, and 1210 stays.
    /// </summary>
    [Theory]
    [InlineData(100, "SceneStoryAdventure", 100)]
    [InlineData(1020, "MenuQuest", 1010)]
    [InlineData(1050, "MenuUserRegister", 1040)]
    [InlineData(1060, "MenuGacha", 1070)]
    [InlineData(1080, "MenuMain", 1090)]
    [InlineData(1190, "MenuEdit", 1190)]
    [InlineData(1170, "MenuQuest", 1160)]
    [InlineData(1210, "MenuMain", 1210)]
    [InlineData(1000, "MenuQuest", 1010)]
    public void ATapContinuesWhereThePlayerHasStopped(int progress, string scene, int begins)
    {
        AccountManager_Vantrel.SetServerId(new string('c', 64));
        StartUpData.RequestStartUpData();
        mGame.WaitFor(() => StartUpData.GetStartUpData() != null);
        // Set after the start-up data has arrived and before Go, which has to find this value.
        Stores.RuntimeData.Set(SharedDataKey.TutorialProgress, progress);
        TitleRoute.Go();
        mGame.WaitFor(() => ServiceLocator.Require<LoadingManager>().IsLoading);
        Assert.Equal(begins, (int)TutorialProgressUtility.GetProgress());
        Assert.Equal(scene == "MenuEdit" ? 1 : 0, Stores.RuntimeData.Get(SharedDataKey.EditTypeCode, 0));
        Assert.Equal(scene, ServiceLocator.Require<LoadingManager>().NextScene);
    }

    /// <summary>
    /// An empty version counts as old when there is no account, but an existing account keeps its
    /// data. "1.0.0" must match exactly, as "1.0" is kept.
    /// </summary>
    [Theory]
    [InlineData("", false, true)]
    [InlineData("", true, false)]
    [InlineData("1.0.0", true, true)]
    [InlineData("1.0", true, false)]
    [InlineData("1.0.1", true, false)]
    public void OnlyAccountsOfTheFirstVersionAreGivenUp(string lastVersion, bool hasAccount, bool isGivenUp)
    {
        if (hasAccount)
            AccountManager_Vantrel.SetServerId("login");
        AccountManager_Vantrel.SetLastAppVersion(lastVersion);
        Stores.SaveData.Set(5, 7);
        LogoManager.DeleteOldVersionAccount();
        Assert.Equal(
            (isGivenUp ? 0 : 7, hasAccount && !isGivenUp),
            (Stores.SaveData.Get(5, 0), AccountManager_Vantrel.GetServerId() != "")
        );
        // Holds in all five cases: the volume is 1 and the running version is recorded, whether or
        // not data was deleted.
        Assert.Equal(
            (1f, App.Version),
            (Stores.SaveData.Get(SharedDataKey.MusicVolume, 0f), AccountManager_Vantrel.GetLastAppVersion())
        );
    }

    [Fact]
    public void TheFirstGuildBattleIsReportedOnceHoweverOftenTheTitleWasSeen()
    {
        GvGParticipation.Watch();
        GvGParticipation.Watch();
        // Two watchers and two battles could make four reports, yet a single one is expected.
        for (int i = 0; i < 2; i++)
            Downlink_Battle_PlayNormalAttack.OnReceivedCallback?.Invoke(null!);
        Assert.Single(((QuietService)App.Services.Attribution).Calls);
    }
}
