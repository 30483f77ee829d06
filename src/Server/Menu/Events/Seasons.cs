using Vantrel.Server.Accounts;

namespace Vantrel.Server.Menu;

/// <summary>Finds the event or the campaign that a request means.</summary>
internal static class Seasons
{
    private const int Current = 0;
    private const int NoDrive = -1;

    /// <summary>A mission's go button knows no id, and asks for the festival that has begun last.</summary>
    public static Festival FestivalOf(this Account account, int eventId) =>
        (
            eventId == Current
                ? account.World.All<Festival>().MaxBy(row => row.RoundOf(account).Start)
                : account.World.Find<Festival>(eventId)
        ) ?? throw new Refused("そのイベントはありません。");

    public static Festival RunningFestival(this Account account, int eventId)
    {
        var festival = account.FestivalOf(eventId);
        return festival.RoundOf(account).IsRunning ? festival : throw Ended();
    }

    /// <summary>The campaign whose rewards can be had now, if there is one.</summary>
    public static MissionDrive? Drive(this Account account) =>
        account.World.All<MissionDrive>().FirstOrDefault(row => !row.RoundOf(account).IsOver);

    public static int DriveBadge(this Account account) =>
        account.Drive() is { } drive ? account.Get<Missions>().Waiting(drive) : NoDrive;

    /// <summary>Never <see cref="Refused.Expired"/>: the game would load the event's scene again, for ever.</summary>
    public static Refused Ended() => new("このイベントは終了しました。");
}
