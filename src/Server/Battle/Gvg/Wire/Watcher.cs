using Vantrel.Records;
using Vantrel.Server.Net;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>What one person's game has been told of a battle. It outlasts his sockets.</summary>
internal sealed class Watcher(Match match, Member member)
{
    private const double UpdateInterval = 1;
    private const float SmallestStep = 0.001f;

    /// <summary>After a long silence of the server he is shown how things stand, and not all that led there.</summary>
    private const int OldestNews = 2;

    private float mLastTime = float.MinValue;
    private double mUpdateIsDue;

    public Match Match => match;
    public Referee Referee => match.Referee;
    public GuildBattle Battle => match.Battle;
    public Member Member => member;
    public Peer? Peer { get; set; }
    public GivenAnswers Answers { get; } = new();

    /// <summary>Pushes begin.</summary>
    public void Listen()
    {
        Peer!.IsListening = true;
        mUpdateIsDue = match.Time + UpdateInterval;
    }

    public byte[] Reply<TView, TWriter>(Uplink_RequestData asked, DownOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : Downlink_ResponseDataGenerator
    {
        record.RequestId = asked.RequestId;
        record.Time = NextTime();
        return Peer.Pack(op, record);
    }

    public Downlink_Battle_DynamicDataGenerator Update()
    {
        mUpdateIsDue = match.Time + UpdateInterval;
        return StateRecords.Update(Battle, member, NextTime());
    }

    public void KeepUpToDate()
    {
        if (Peer is { IsListening: true } && match.Time >= mUpdateIsDue)
            Peer.Send(Ops.Downlink_Battle_UpdateDynamicData, Update());
    }

    /// <param name="isOwn">It came of his own request, whose answer has told him all but the notice.</param>
    public void Show(News news, bool isOwn)
    {
        if (Peer is not { IsListening: true } peer)
            return;
        if (news is SequenceChanged)
            mUpdateIsDue = double.MinValue;
        if (news.Second < Battle.Second - OldestNews)
            return;
        if (!isOwn)
            Play(news, peer);
        if (Notices.Of(news, member) is { } notice)
            peer.Send(Ops.Downlink_Battle_MiniCutIn, notice);
    }

    public Downlink_Battle_PlayTacticsSkillDataGenerator Write(TacticsUsed used) =>
        new()
        {
            AttackerId = used.User.Id,
            DefenderId = used.Target.Id,
            SkillIndex = used.Index,
            RestUsageCount = used.User.Tactics[used.Index].UsesLeft,
            // The back row is out of sight, so no line can be drawn to it.
            TargetResultData =
            [
                .. used
                    .Reached.Where(reached => reached.IsInFront)
                    .Select(reached => new ServerTargetResultDataGenerator
                    {
                        TargetId = reached.Id,
                        ArtEffectId = [.. used.Effects.Select(effect => (int)effect.Id)],
                    }),
            ],
            DynamicData = Update(),
            Time = mLastTime,
        };

    // The game ignores an update that is no later than the last, so time moves on even while the clock stands.
    private float NextTime()
    {
        mLastTime = Math.Max((float)match.Time, mLastTime + SmallestStep);
        return mLastTime;
    }

    private void Play(News news, Peer peer)
    {
        float time = (float)match.Time;
        switch (news)
        {
            case Struck struck:
                peer.Send(
                    Ops.Downlink_Battle_AttackResultData,
                    new() { _AttackResultData = struck.Result, DynamicData = Update() }
                );
                break;
            case Broke broke:
                peer.Send(
                    Ops.Downlink_Battle_CharacterKilled,
                    new()
                    {
                        Time = time,
                        AttackerId = broke.Victor.Id,
                        DefenderId = broke.Broken.Id,
                    }
                );
                break;
            case TacticsUsed used:
                peer.Send(Ops.Downlink_Battle_PlayTacticsSkill, Write(used));
                break;
            case PresenceChanged { Member: var other } when other != member:
                if (other.IsPresent)
                    peer.Send(Ops.Downlink_Battle_CharacterAttendance, new() { Time = time, _CharacterId = other.Id });
                var type = other.IsPresent ? EGvgPlayerType.Player : EGvgPlayerType.Ai;
                peer.Send(Ops.Downlink_Battle_UpdatePlayerType, new() { _CharacterId = other.Id, NewType = (int)type });
                break;
        }
    }
}
