using Microsoft.AspNetCore.Http;
using Vantrel.Server.Social;
using Vantrel.Social;

namespace Vantrel.Tests.Social;

/// <summary>What the walks among friends, profiles and the takeover have in common.</summary>
internal static class SocialSteps
{
    private const string Refusal = "いまはできません。";

    extension(Player player)
    {
        public List<FriendRow> Rows => player.Listed<FriendRow>();

        /// <summary>An entry of the global menu, which stays open behind it.</summary>
        public void OpensFromMenu(string entry)
        {
            player.Tap("mcFooter/mcMenuBtn");
            player.Tap(entry);
        }

        /// <summary>Replaces what a field holds.</summary>
        public void Fills(string field, string text)
        {
            player.Tap(field);
            player.Type(text);
            player.Press(Key.Enter);
        }

        public void OpensProfileOf(string name)
        {
            player.ScrollTo(name);
            player.Tap("base", beside: name);
            player.Sees("txtUserName", name);
        }

        /// <summary>The server refuses the call that this step leads to, and he reads why.</summary>
        public void IsRefused(string call, Action step)
        {
            var usual = player.Server.Fault;
            player.Server.Fault = (context, serve) =>
            {
                if (!context.Request.Path.Value!.EndsWith('/' + call))
                    return serve(context);
                context.Response.StatusCode = StatusCodes.Status403Forbidden;
                return context.Response.WriteAsync(Refusal);
            };
            step();
            player.Sees(Refusal);
            player.Server.Fault = usual;
            player.Tap("閉じる");
            player.SeesNo(Refusal);
        }

        public T Profile<T>(Func<Profile, T> read) => player.Server.With(account => read(account.Get<Profile>()));
    }
}
