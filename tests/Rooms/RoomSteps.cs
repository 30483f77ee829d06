/*
 * Walks a test player through a club's room by tapping the game's own buttons, and compares what
 * his game shows with the room on the server. The steps are extension members of Player and build
 * on one another: KnowsClubs readies him at home, EntersClub and AcceptsInvitation go on from
 * there into the room, and both end by waiting for IsFree. Visit, Own and AvatarOf read the game
 * of whoever took the last step, so a step of the right player has to come before them.
 */
using Vantrel.Rooms;
using Vantrel.Server.Accounts;
using Vantrel.Server.Rooms;
using Vantrel.Tests.Menu;
using Guide = Vantrel.Server.Accounts.Guide;
using RoomState = Vantrel.Rooms.FreeRunStateManager.StateType;

namespace Vantrel.Tests.Rooms;

/// <summary>What the walks through rooms have in common.</summary>
internal static class RoomSteps
{
    public const string ClubButton = "mcClubBtn/mcClubBtn";
    public const string CheersButton = "mcCheersBtn";
    public const string HomeButton = "mcHomeBtn";

    /// <summary>The room of whoever has taken the last step.</summary>
    public static FreeRunService Visit => ServiceLocator.Require<FreeRunService>();

    public static FreeRunAvatar Own => Visit.AvatarManager.LocalAvatar!;

    /// <summary>
    /// Tells whether he can act: nothing loads, the room runs its main loop and his avatar stands
    /// in Wait. A null anywhere along the pattern gives false, so this can be polled before there
    /// is a room.
    /// </summary>
    public static bool IsFree =>
        !Sight.IsLoading
        && ServiceLocator.Get<FreeRunService>()
            is {
                StateManager.CurrentState: RoomState.MainLoop,
                AvatarManager.LocalAvatar.StateManager: { IsAtWork: true, ActionType: FreeRunAvatarState.ActionType.Wait },
            };

    public static FreeRunAvatar? AvatarOf(int userId) => Visit.AvatarManager.FindAvatarForAvatarId(userId);

    /// <summary>
    /// A missing avatar or model gives null, which the comparison with true turns into false.
    /// </summary>
    public static bool Plays(FreeRunAvatar? avatar, string state) =>
        avatar?.Model.ModelObject?.Get<Animator>()!.CurrentState.IsName(state) == true;

    extension(Player player)
    {
        /// <summary>Spares him the welcome of the first visit, which would cover the room.</summary>
        public void HadClubWelcome()
        {
            global::Menu.OpenContentsController.SharedData.EnteredClub = 1;
            // The line above marks the welcome as seen in the game, this part on the server, for
            // each account that is not a resident; |= leaves the other guides as they are.
            var realm = player.Server.Realm;
            realm.Enter(() =>
                realm
                    .Accounts.FindAll(account => !account.IsResident)
                    .ForEach(account => account.Get<Vantrel.Server.Accounts.Player>().Seen |= Guide.Club)
            );
        }

        public void KnowsClubs()
        {
            player.IsAtHome();
            player.HadClubWelcome();
        }

        public void EntersClub()
        {
            player.KnowsClubs();
            player.Tap(ClubButton);
            player.Reaches("MenuClub");
            player.IsFreeInRoom();
        }

        /// <summary>Joins the first club that has invited him, which leads into its room.</summary>
        public void AcceptsInvitation()
        {
            player.KnowsClubs();
            player.Tap("mcLetter");
            player.Tap("mcPnl", beside: "クラブからスカウトが届いています");
            player.Tap("入団", beside: "紅ばら倶楽部");
            player.Tap(HomeSteps.Yes);
            player.Sees("に入団しました");
            player.Escape();
            player.Reaches("MenuClub");
            player.IsFreeInRoom();
        }

        public void Says(string text)
        {
            player.Tap("mcChatInput");
            player.Type(text, atOnce: true);
            player.Tap("送信");
        }

        /// <summary>Sends the first thing on a tab of the chat's picker.</summary>
        public void Picks(string tab)
        {
            player.Tap("mcChatFooter/mcStampBtn");
            player.Tap(tab);
            player.Tap("mcPicture");
        }

        public void Toasts()
        {
            player.Tap(CheersButton);
            // Without this wait the next one could end at once, as he may still stand in Wait from
            // before the toast.
            player.WaitsUntil(() => Plays(Own, "cheersSuccess"));
            player.IsFreeInRoom();
        }

        public void IsFreeInRoom() => player.WaitsUntil(() => IsFree);

        /// <summary>Reads or changes the server's side of the room that he is in.</summary>
        public T InRoom<T>(Func<Room, T> work)
        {
            // A step of no length makes him the last to have acted, so that Visit below is his
            // room and not another player's.
            player.Idles(0, isNoted: true);
            int id = Visit.InformationData.LocalAvatarId;
            return player.Server.Realm.Enter(() => work(player.Server.Realm.InMemory<Whereabouts>().RoomOf(id)!));
        }

        /// <summary>
        /// Waits until his game shows those whom the server has, each with a name, in his clothes and at his place.
        /// </summary>
        public void AgreesWithServer() =>
            player.WaitsUntil(() => Disagreement(player) == null, within: 30, words: "the room agrees with the server");

        public void IsShownOut(string reason)
        {
            player.Sees(reason);
            player.Tap(HomeSteps.Enter);
            player.IsAtHome();
        }
    }

    /// <summary>
    /// Names the first thing that differs, or gives null when game and server agree, which is what
    /// AgreesWithServer waits for.
    /// </summary>
    private static string? Disagreement(Player player) =>
        player.Server.Realm.Enter(() =>
        {
            if (player.Server.Realm.InMemory<Whereabouts>().RoomOf(Visit.InformationData.LocalAvatarId) is not { } room)
                return "he is not there";
            // The count finds figures that still stand in the game after leaving the server's
            // room; the search below goes by occupants and would miss them.
            int figures = App.Scenes.All.SelectMany(scene => scene.Roots).Count(root => root.Name.StartsWith("avatar_"));
            if (figures != room.Occupants.Count + room.StaffOnDuty.Count())
                return "their number";
            // Staff are only counted above; occupants must also be at work, within 0.11 of the
            // server's position and in the same top.
            return room
                .Occupants.FirstOrDefault(occupant =>
                    AvatarOf(occupant.Id) is not { StateManager.IsAtWork: true } avatar
                    || Vector3.Distance(avatar.Model.Position, occupant.Position) > 0.11f
                    || avatar.Information.ModelData.TopsId != occupant.Account.Get<Vantrel.Server.Accounts.Wardrobe>().Worn.Top
                )
                ?.Name;
        });
}
