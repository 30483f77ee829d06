using Microsoft.AspNetCore.Http;

namespace Vantrel.Tests;

// What goes wrong around him. A call or a file is named by the end of its path; without a name it is the next call.
internal sealed partial class Player
{
    public const string Refusal = "ただいまお取り扱いできません。";

    /// <summary>The server answers the call with <see cref="Refusal"/> and does nothing.</summary>
    public void IsRefusedOnce(Vantrel.Records.ApiCall call)
    {
        Note(call.Path);
        bool isDone = false;
        Server.Fault = (context, serve) =>
        {
            if (isDone || !context.Request.Path.Value!.EndsWith(call.Path))
                return serve(context);
            isDone = true;
            context.Response.StatusCode = 403;
            return context.Response.WriteAsync(Refusal);
        };
    }

    /// <summary>The server never hears of the call.</summary>
    public void LoseRequest(string call = "")
    {
        Note(call);
        mMachine.Line.Prepare(new Mishap(call, IsRequestLost: true));
    }

    /// <summary>The server carries the call out, and the connection breaks before the game hears of it.</summary>
    public void LoseAnswer(string call = "")
    {
        Note(call);
        mMachine.Line.Prepare(new Mishap(call, IsAnswerLost: true));
    }

    public void ReplaceAnswer(string call, string body)
    {
        Note(call);
        mMachine.Line.Prepare(new Mishap(call, Body: System.Text.Encoding.UTF8.GetBytes(body)));
    }

    public void DelayAnswer(float seconds, string call = "")
    {
        Note($"{seconds:0.##} s {call}");
        mMachine.Line.Prepare(new Mishap(call, Delay: seconds));
    }

    /// <summary>Until the connection is mended, the files of a download get no answer.</summary>
    public void StallDownloads()
    {
        Note("");
        mMachine.Line.StallsDownloads = true;
    }

    public void CutConnection()
    {
        Note("");
        mMachine.Line.IsCut = true;
        mMachine.Line.BreakSockets();
    }

    /// <summary>His socket breaks without a goodbye, and nothing keeps him from opening another.</summary>
    public void BreakSocket()
    {
        Note("");
        mMachine.Line.BreakSockets();
    }

    /// <summary>The next package of this kind, his or the server's, does not arrive.</summary>
    public void LosePackage(Vantrel.Records.Op op)
    {
        Note(op);
        mMachine.Line.Lose(op);
    }

    public void MendConnection()
    {
        Note("");
        mMachine.Line.IsCut = false;
        mMachine.Line.StallsDownloads = false;
    }

    public void KillServer()
    {
        Note("");
        mGround.KillServer();
    }

    public void StartServer()
    {
        Note("");
        mGround.StartServer();
    }

    /// <summary>Ends the game without any goodbye and starts it on the same files.</summary>
    /// <param name="goesIn">Otherwise he stays at the first splash.</param>
    public void KillAndRestart(bool goesIn = true)
    {
        Note("");
        mMachine.Kill();
        mMachine.Launch();
        if (goesIn && mOpening.Scenes.Count == 0)
            GoIn();
    }

    /// <summary>While it is minimised his game runs no frames; the server and the other games go on.</summary>
    public void Minimises(bool isMinimised)
    {
        Note(isMinimised);
        mMachine.Game!.Pause(isMinimised);
        mMachine.IsMinimised = isMinimised;
    }

    /// <summary>Puts the game away and comes back to it later. The server's clock has gone on as well.</summary>
    public void LetPass(TimeSpan time)
    {
        Note(time);
        mMachine.Game!.Pause(true);
        mMachine.Game.Pause(false);
        Step(time.TotalSeconds);
    }
}
